// The seven-star lamp: beating the prison guard lights it, and a full lamp frees a hero and opens the next planet level.
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { rescuePool, rowAtLevel, sealCost } from '../../../common/rules/adventure.ts';
import { numberArg } from '../../core/command-args.ts';
import type { Feature } from '../../core/feature.ts';
import type { Player } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';
import { fight, monsterSide } from '../battle/index.ts';
import { FIRST_RESCUE_GEAR } from '../user/newcomers.ts';
import { isLampFull, lampData, progressOf, takeOrder } from './progress.ts';
import { planSimulatedRaid } from './raids.ts';

/** Simulated players leave a player alone below this planet level. */
const FIRST_RAIDED_PLANET = 2;
/** Every hero joins with one star. */
const HERO_STAR = 1;

const rescueData = ({ planetLv, heroID, time }: { planetLv: number; heroID: number; time: number }) => ({
  planet_lev: planetLv,
  hero_id: heroID,
  time,
});

function moveToPlanet(player: Player, planetLv: number, steps = 0): void {
  const progress = progressOf(player);
  if (progress.planetLv < FIRST_RAIDED_PLANET && planetLv >= FIRST_RAIDED_PLANET) planSimulatedRaid(player);
  Object.assign(progress, { planetLv, steps, isGuardWaiting: false, litStars: 0 });
  player.sendAfterReply('s2c_adventure_data_notify', { adventure_times: steps });
  player.sendAfterReply('s2c_lamp_data_notify', lampData(player));
}

export const lamp: Feature = {
  signIn(player) {
    player.send('s2c_lamp_data_notify', lampData(player));
    player.send('s2c_active_hero_record_list_notify', { record: progressOf.read(player).rescues.map(rescueData) });
  },

  commands: {
    /** "planet 5 49": puts the player on planet level 5 with 49 steps taken. */
    planet: (player, lv, steps = '0') => moveToPlanet(player, Math.max(1, numberArg(lv)), numberArg(steps)),
    /** "next_hero 903001": the next rescue frees this hero. */
    next_hero(player, id) {
      if (!player.tables.hero.information.has(numberArg(id))) refuse(MSG_ERROR_CODE.eEC_GM_ArgError);
      progressOf(player).orders.hero = numberArg(id);
    },
  },

  requests: {
    c2s_lamp_seal_boss_request(player) {
      const { tables } = player;
      const progress = progressOf(player);
      if (isLampFull(player)) refuse(MSG_ERROR_CODE.eEC_Lamp_LampCountMax);
      if (!progress.isGuardWaiting) refuse(MSG_ERROR_CODE.eEC_Lamp_BossNotFound);
      player.take([sealCost(tables, progress.planetLv)]);
      const { monsters, name, lv, stars } = rowAtLevel(tables.map_lamp_boss.boss, progress.planetLv);
      const battle = fight(player, monsterSide(tables, monsters, { name, lv }));
      battle.send();
      if (battle.isWin) {
        progress.litStars += stars;
        progress.isGuardWaiting = false;
        player.sendAfterReply('s2c_lamp_data_notify', lampData(player));
      }
      return { is_win: battle.isWin };
    },

    c2s_lamp_draw_hero_request(player, { type }) {
      if (!isLampFull(player)) refuse(MSG_ERROR_CODE.eEC_Lamp_LampNotEnough);
      const { planetLv, rescues } = progressOf(player);
      const heroID = takeOrder(player, 'hero') ?? player.dice('rescue').draw(rescuePool(player.tables, planetLv)).hero;
      const isDuplicate = player.record.heroes.has(heroID);
      player.give([{ id: heroID, amount: 1 }]);
      if (planetLv === 1) player.give(FIRST_RESCUE_GEAR);
      const rescue = { planetLv, heroID, time: player.transaction.now };
      rescues.push(rescue);
      player.sendAfterReply('s2c_add_active_hero_record_notify', { record: rescueData(rescue) });
      moveToPlanet(player, planetLv + 1);
      return { type, hero_id: heroID, hero_star: HERO_STAR, repeat_star: isDuplicate ? HERO_STAR : 0 };
    },
  },
};
