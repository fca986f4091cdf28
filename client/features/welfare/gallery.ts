/*
 * Lists the screens of this feature for the gallery, with the states in which each is to be shown.
 * An empty entry stands for a plain opening; others prepare data or a command beforehand, or tap a
 * button once the screen is up. The half-price state depends on rows that offerAtHalfPrice writes
 * into the loaded tables, where they stay for whatever is shown afterwards.
 */
import { ServerOpenQuestType } from '../../../common/enums/welfare.ts';
import { SystemID } from '../../../common/ids.ts';
import type { Gallery } from '../../../tests/gallery/types.ts';
import { GameData } from '../../app/GameData.ts';
import { UIManager } from '../../ui/UIManager.ts';

/** The game's table sells nothing at half price, so this adds a made-up offer as a list of the first day. */
function offerAtHalfPrice(): void {
  const { halfPrice, targets, days } = GameData.tables.open_service;
  const put = (table: object, key: number, row: object) => (table as Map<number, object>).set(key, row);
  // The three rows form a chain: the new list of day 1 holds target 1, whose number [1] points to
  // goods 1.
  put(halfPrice, 1, { id: 1, name: '魂魄', item: { id: SystemID.SOUL, amount: 50 }, old_emoney: 200, now_emoney: 100 });
  put(targets, 1, { id: 1, desc: '', type: ServerOpenQuestType.HalfBuy, number: [1], rewards: [] });
  // Placed first, so the offer becomes tab 0, the tab a fresh opening selects. The day's own lists
  // follow it.
  put(days, 1, [{ title: '半价抢购', ids: [1] }, ...days.get(1)!]);
}

export const gallery: Gallery = {
  screens: {
    ActivityView: {},
    SignInView: {},
    LevelGiftView: {},
    FortuneView: [{}, { name: 'drawn', act: ({ tap }) => tap('FortuneView', 'btn_draw'), waitMs: 500 }],
    DailyView: { tabs: false },
    TaskView: {
      // The recharge brings up GetItemView, which has to appear before it can be closed; otherwise
      // it would cover the tasks.
      before: async ({ command, until }) => {
        await command('recharge 2');
        await until('GetItemView');
        UIManager.shutdown('GetItemView');
      },
      // The tasks are a tab of the daily hub, so the hub is opened rather than TaskView itself.
      open: () => UIManager.startup('DailyView'),
    },
    ServerOpenTargetView: [
      {},
      { name: 'tomorrow', act: ({ tap }) => tap('ServerOpenTargetView', 'box_menu.btn_right') },
      { name: 'half price', before: offerAtHalfPrice },
    ],
  },
};
