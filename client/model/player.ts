import { type PlayerId, samePlayer } from '../../common/player-id.ts';
import type { PlayerState } from '../../common/rules/player.ts';
import { GameData } from '../app/GameData.ts';

/** The signed-in player in the form that the rules in common/ take: `refuseStar(GameData.tables, player, hero)`. */
export const player: PlayerState = {
  get user() {
    return GameData.UserProxy.userInfo;
  },
  get activeDegree() {
    return GameData.FamilyProxy.activeDegree;
  },
  get items() {
    return GameData.ItemProxy.itemInfos;
  },
  get heroes() {
    return GameData.RoleProxy.heroInfoDic;
  },
  get equips() {
    return GameData.EquipProxy.equipInfoDic;
  },
  get talismans() {
    return GameData.TalismanProxy.talismanInfoDic;
  },
  get pets() {
    return GameData.PetProxy.petInfoDic;
  },
  get formations() {
    return GameData.BattleArrayProxy.formations;
  },
  get assistants() {
    return GameData.BattleArrayProxy.assistants;
  },
  get resonateLv() {
    return GameData.HeroFetterProxy.resonateLv;
  },
  get positionBonuses() {
    return GameData.AchievementProxy.positionBonuses;
  },
};

/** Whether the id is that of the signed-in player. */
export const isSelf = (id: PlayerId): boolean => samePlayer(id, GameData.UserProxy.userInfo.id);
