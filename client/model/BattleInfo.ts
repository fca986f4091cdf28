// The record of a fight as the server sent it: two sides, then rounds, turns and actions. Nothing in it is recomputed.
import type * as Wire from '../../common/messages.ts';
import type { PlayerId } from '../../common/player-id.ts';
import { sumItems } from '../../common/rules/items.ts';
import type { ItemInfo } from '../../common/tables/shared.ts';
import { GameData } from '../app/GameData.ts';
import type { Image } from '../engine/widgets/image.ts';
import { getPlayerAvatar } from '../ui/res/paths.ts';
import { showAvatar } from './avatars.ts';
import { isSelf } from './player.ts';
import { itemOf } from './rewards.ts';

/** Positions 1 to 6 attack from the left, 7 to 12 defend on the right. */
export const SIDE_SIZE = 6;
export const isOffense = (pos: number): boolean => pos <= SIDE_SIZE;

const readHero = (data: Wire.battle_hero_info) => ({
  id: data.id ?? 0,
  lv: data.lev ?? 0,
  star: data.star ?? 0,
  pos: data.pos ?? 0,
  /** The full hit points. */
  hp: data.max_hp ?? 0,
  initHp: data.init_hp ?? 0,
  initAnger: data.init_anger ?? 0,
});

const readCast = (data: Wire.battle_action_cast) => ({
  srcPos: data.src_pos ?? 0,
  skillID: data.skill_id ?? 0,
  dstPos: data.dst_pos,
  currAnger: data.cur_anger ?? 0,
  /** A `castType`, and the passive skill behind a cast out of turn. */
  extra: data.extra ?? 0,
  extraSkillID: data.extra_skill_id ?? 0,
});

const readDamage = (data: Wire.battle_action_damage) => ({
  scrPos: data.src_pos ?? 0,
  dstPos: data.dst_pos ?? 0,
  /** When a buff did the damage, `skillId` is the buff's id and `effectId` is 0. */
  skillId: data.skill_id ?? 0,
  effectId: data.effect_id ?? 0,
  hitType: data.hit_type ?? 0,
  damage: data.damage ?? 0,
  hpRemain: data.hp_remain ?? 0,
  isCure: !!data.is_cure,
});

const readBuff = (data: Wire.battle_action_buff) => ({
  id: data.buff_id ?? 0,
  isDestroy: !!data.is_destroy,
  scrPos: data.src_pos ?? 0,
  dstPos: data.dst_pos ?? 0,
  skillID: data.skill_id ?? 0,
  effectID: data.effect_id ?? 0,
});

const readAction = ({ cast, damage, buff, anger }: Wire.battle_action) => ({
  actionCastInfo: cast ? readCast(cast) : undefined,
  actionDamageInfos: damage.map(readDamage),
  actionBuffInfos: buff.map(readBuff),
  actionAngerInfos: anger.map(data => ({ dstPos: data.dst_pos ?? 0, currAnger: data.cur_anger ?? 0 })),
});

const readTurn = (data: Wire.battle_hero_round) => ({
  /** What strikes the fighter before it acts, such as poison. */
  preActions: data.pre_action.map(readAction),
  actions: data.action.map(readAction),
});

const readRound = (data: Wire.battle_round) => ({
  round: data.round ?? 0,
  heroRoundInfos: data.hero_round.map(readTurn),
});

export type BattleHeroInfo = ReturnType<typeof readHero>;
export type BattleActionCastInfo = ReturnType<typeof readCast>;
export type BattleActionDamageInfo = ReturnType<typeof readDamage>;
export type BattleActionBuffInfo = ReturnType<typeof readBuff>;
export type BattleActionInfo = ReturnType<typeof readAction>;
export type BattleHeroRoundInfo = ReturnType<typeof readTurn>;
export type BattleRoundInfo = ReturnType<typeof readRound>;

/** One side of a fight. */
export class BattleCampInfo {
  /** The player who owns the side; 0 for monsters. */
  readonly cmderID: PlayerId;
  readonly cmderLv: number;
  readonly cmderCombat: number;
  readonly vip: number;
  readonly heroInfos: readonly BattleHeroInfo[];
  private readonly name: string;
  private readonly face: string;

  constructor(data: Wire.battle_camp_info | undefined) {
    this.cmderID = data?.commander_id ?? 0;
    this.cmderLv = data?.commander_lev ?? 0;
    this.cmderCombat = data?.commander_combat ?? 0;
    this.vip = data?.vip_lev ?? 0;
    this.heroInfos = data?.hero_info.map(readHero) ?? [];
    this.name = data?.commander_name ?? '';
    this.face = data?.commander_face ?? '';
  }

  get cmderName(): string {
    return this.name || (GameData.FriendProxy.playerInfoDic.get(this.cmderID)?.name ?? '');
  }

  get cmderFace(): string {
    return this.isOwn ? GameData.UserProxy.userInfo.avatar : this.face || getPlayerAvatar();
  }

  setAvatar(image: Image): void {
    const profile = this.isOwn ? GameData.UserProxy.userInfo : GameData.FriendProxy.playerInfoDic.get(this.cmderID);
    if (profile) profile.setAvatar(image);
    else showAvatar(image, this.cmderFace, '');
  }

  private get isOwn(): boolean {
    return !!this.cmderID && isSelf(this.cmderID);
  }
}

export class BattleInfo {
  readonly atkCampInfo: BattleCampInfo;
  readonly defCampInfo: BattleCampInfo;
  /** The attackers, then the defenders. */
  readonly heroInfos: readonly BattleHeroInfo[];
  readonly roundInfos: readonly BattleRoundInfo[];
  /** The attacker won. */
  readonly isWin: boolean;
  readonly star: number;
  readonly dropItems: readonly ItemInfo[];

  /** Without a notice the record is empty. */
  constructor(notice?: Wire.s2c_battle_notify) {
    this.atkCampInfo = new BattleCampInfo(notice?.attacker);
    this.defCampInfo = new BattleCampInfo(notice?.defender);
    this.heroInfos = [...this.atkCampInfo.heroInfos, ...this.defCampInfo.heroInfos];
    this.roundInfos = notice?.round_info.map(readRound) ?? [];
    this.isWin = !!notice?.is_win;
    this.star = notice?.star ?? 0;
    this.dropItems = sumItems(notice?.drop_info.map(itemOf) ?? []);
  }

  getHeroByPos(pos: number): BattleHeroInfo | undefined {
    return this.heroInfos.findLast(hero => hero.pos === pos);
  }

  /** Every action and pre-action, in playing order. */
  get actionInfos(): BattleActionInfo[] {
    const turns = this.roundInfos.flatMap(round => round.heroRoundInfos);
    return turns.flatMap(turn => [...turn.preActions, ...turn.actions]);
  }
}
