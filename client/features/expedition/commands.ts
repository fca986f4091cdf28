// Applies the server's expedition messages to the models. They run before the screens that redraw on the same messages.
import { DungeonType } from '../../../common/enums/battle.ts';
import type { Commands } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { itemOf } from '../../model/rewards.ts';
import { UIManager } from '../../ui/UIManager.ts';
import type { ExpeditionProxy } from './ExpeditionProxy.ts';

const { DRAEM, PLANET } = DungeonType;

const expeditions = (): ExpeditionProxy[] => [GameData.DreamLandProxy, GameData.PlanetAdventureProxy];
const expeditionOf = (type: number | undefined) => expeditions().find(each => each.type === type);

export const commands: Commands = {
  s2c_dungeon_refresh_info_ret({ code, type, count = 0, buy_times = 0 }) {
    const expedition = expeditionOf(type);
    if (code || !expedition) return;
    expedition.times = count;
    expedition.buyTimes = buy_times;
    if (type === PLANET) GameData.PlanetAdventureProxy.requestDifficulties();
    GameData.ReminderProxy.changeValue('ActivityDungeon');
  },

  s2c_dungeon_buy_refresh_time_ret({ code, type, times = 0 }) {
    const expedition = expeditionOf(type);
    if (!expedition) return;
    const { autoPlay } = expedition;
    expedition.autoPlay = false;
    if (code) return;
    expedition.buyTimes = times;
    if (autoPlay) expedition.requestGo();
    GameData.ReminderProxy.changeValue('ActivityDungeon');
  },

  s2c_dungeon_refresh_ret({ code, type, count = 0 }) {
    if (code) return;
    if (type === DRAEM) GameData.DreamLandProxy.times = count;
    if (type === PLANET) GameData.PlanetAdventureProxy.applyReset();
  },

  /** The notice does not name its expedition: it belongs to the kind of dungeon that was played last. */
  s2c_dungeon_chapter_reward({ item }) {
    expeditionOf(GameData.DungeonProxy.type)?.addChapterReward(item.map(itemOf));
  },

  s2c_dungeon_formation_ret: ({ formation }) => GameData.DreamLandProxy.applyFormation(formation),

  s2c_play_dungeon_ret({ code, type, level = 0 }) {
    if (!code && type === PLANET) GameData.PlanetAdventureProxy.applyPlay(level);
  },

  s2c_dungeon_difficulty_ret: ({ data }) => GameData.PlanetAdventureProxy.applyDifficulties(data),

  /** The reply to a choice may be lost with the connection, and the player cannot close its popup. */
  s2c_dungeon_extra_attr_ret(reply) {
    const { PlanetAdventureProxy } = GameData;
    PlanetAdventureProxy.applyBonuses(reply);
    if (!PlanetAdventureProxy.needSelectAttribute) UIManager.shutdown('SelectBuffView');
  },

  s2c_dungeon_extra_attr_got_ret({ code, chapter = 0 }) {
    if (!code) GameData.PlanetAdventureProxy.applyBonusTaken(chapter);
    UIManager.shutdown('SelectBuffView');
  },

  /** A fight that has completed a chapter is over. The dream land's screen shows its box by itself, if it is open. */
  ON_VIEW_CLOSED({ name }) {
    if (name !== 'BattleFieldView') return;
    const { ItemProxy, DreamLandProxy, PlanetAdventureProxy } = GameData;
    if (!UIManager.has('DreamLandView')) ItemProxy.push(DreamLandProxy.takeChapterReward());
    ItemProxy.push(PlanetAdventureProxy.takeChapterBox());
  },
};
