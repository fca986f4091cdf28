// Now and then a simulated player has a rare find, so that the marquee also runs on a server with one human.
import { MessageEventID } from '../../../common/enums/inbox.ts';
import { treasureOpenLv } from '../../../common/rules/equipment-best.ts';
import { SSR_QUALITY } from '../../../common/rules/recruit.ts';
import type { Tables } from '../../../common/tables.ts';
import { MINUTE } from '../../../common/time.ts';
import type { Feature } from '../../core/feature.ts';
import { simulatedPlayers } from '../simulated/index.ts';
import { announce } from './notices.ts';

const INTERVAL_MS = 10 * MINUTE;

/** The kinds of find: the notice, the function id of the place, the level that opens it, and what can be found. */
function findsOf(tables: Tables) {
  const { hero, magic_equip, pet_equip } = tables;
  return [
    { event: MessageEventID.SVAE, functionID: 250, fromLv: 1, among: hero.information },
    {
      event: MessageEventID.RARE_TALISMAN,
      functionID: 634,
      fromLv: treasureOpenLv(tables, 'talismans'),
      among: magic_equip.templates,
    },
    {
      event: MessageEventID.RARE_PET,
      functionID: 645,
      fromLv: treasureOpenLv(tables, 'pets'),
      among: pet_equip.templates,
    },
  ];
}

export const rareFinds: Feature = {
  jobs: {
    'rare finds': {
      next: last => last + INTERVAL_MS,
      run(transaction) {
        const { dice, tables, online } = transaction.game;
        // A notice is not stored: only those who are online hear it.
        if (!online.size) return;
        const finder = transaction.player(dice.pick(simulatedPlayers))!;
        const { event, functionID, among } = dice.pick(findsOf(tables).filter(({ fromLv }) => fromLv <= finder.lv));
        const { id } = dice.pick([...among.values()].filter(({ quality }) => quality === SSR_QUALITY));
        announce(finder, event, functionID, id);
      },
    },
  },
};
