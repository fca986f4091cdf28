// The rewards for sharing the game and inviting players.
import { GAME_TITLE } from '../common/brand.ts';
import { ShareEventID } from '../common/enums/invite.ts';
import { SystemID } from '../common/ids.ts';
import type { DraftOf } from '../common/tables/form.ts';
import type { inviteTable, shareTable } from '../common/tables/invite.ts';
import { list, pictured } from './reward-lists.ts';

const { GOLD, MONEY, VITALITY, FOOD } = SystemID;

export const share: DraftOf<typeof shareTable> = {
  events: [
    { event_id: ShareEventID.Achievement, title: GAME_TITLE, description: '我是一只有理想的猫~' },
    { event_id: ShareEventID.AttackFriend, title: GAME_TITLE, description: '怼到片瓦不留，才有真情流露！' },
    { event_id: ShareEventID.RescureHero, title: GAME_TITLE, description: '怕高的猫儿在冒汗，快来拯救它吧！' },
    { event_id: ShareEventID.DrawHero, title: '我要SSR', description: '日子不过了？张张都是SSR？' },
    { event_id: ShareEventID.DailyTask, title: GAME_TITLE, description: '劲爆！一大波喵星人已来到地球！' },
  ],
};

const SLOTS = 10;

export const invite: DraftOf<typeof inviteTable> = {
  maxFriend: SLOTS,
  maxSend: 6,
  rewards: Array.from({ length: SLOTS }, (_, index) => [index + 1, pictured([GOLD, 30000], [MONEY, 20])]),
  gifts: [
    [1, list([GOLD, 6000])],
    [2, list([VITALITY, 5])],
    [3, list([FOOD, 2000])],
  ],
};
