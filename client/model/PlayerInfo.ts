import type { friend_info, player_base_info, s2c_player_details_ret } from '../../common/messages.ts';
import { type PlayerId, serverOf } from '../../common/player-id.ts';
import type { Lineup } from '../../common/rules/player.ts';
import { MINUTE, SECOND } from '../../common/time.ts';
import { GameData } from '../app/GameData.ts';
import { clock } from '../engine/core/clock.ts';
import { type Callback, call, Handler } from '../engine/core/handler.ts';
import { guard } from '../engine/core/log.ts';
import type { Image } from '../engine/widgets/image.ts';
import { SocketManager } from '../net/SocketManager.ts';
import { showAvatar } from './avatars.ts';
import { HeroInfo } from './HeroInfo.ts';

/** For a player of whom it isn't known what kind of friend it is, if any. */
const ANY_FRIEND = 0xffffffff;

/** A part of what is known of a player. It is fresh for a while; then who wants to know has it fetched anew. */
class Knowledge {
  isAsked = false;
  private time = 0;
  private readonly lasts: number;
  private readonly waiting: Callback[] = [];

  constructor(lasts: number) {
    this.lasts = lasts;
  }

  has(requestIfNeed: boolean, handler: Callback | null | undefined, request: () => void): boolean {
    const isFresh = this.time !== 0 && GameData.getNowTime() - this.time <= this.lasts;
    if (handler) this.waiting.push(handler);
    if (isFresh) this.tell();
    else if (requestIfNeed && !this.isAsked) {
      this.isAsked = true;
      // If no answer comes, the next who wants to know asks again.
      clock.after(5 * SECOND, this, this.stopWaiting);
      request();
    }
    return isFresh;
  }

  refresh(): void {
    this.time = GameData.getNowTime();
  }

  arrive(): void {
    this.refresh();
    this.tell();
  }

  stopWaiting(): void {
    clock.cancel(this, this.stopWaiting);
    this.isAsked = false;
  }

  private tell(): void {
    this.stopWaiting();
    while (this.waiting.length) {
      const handler = this.waiting.shift();
      guard(() => call(handler));
    }
  }
}

/** Whom a row of a list shows: rows go from player to player. */
const shown = new WeakMap<object, PlayerInfo>();

/** Another player, as far as known. The friends' model keeps one record for each: `FriendProxy.getOrCreatePlayer(id)`. */
export class PlayerInfo {
  readonly id: PlayerId;
  name = '';
  avatar = '';
  lv = 0;
  /** The fighting power. */
  battleValue = 0;
  vip = 0;
  /** Of the lamp. */
  planetLv = 1;
  /** Gold. */
  money = 0;
  loginTime = 0;
  logoutTime = 0;
  /** When the player became an enemy; 0 for the enemies that the sign-in lists. */
  addEnemyTime = 0;
  /** Bits of `FriendType`, once known. */
  type: number | undefined;
  heroInfoDic: ReadonlyMap<number, HeroInfo> = new Map();
  /** The default formation. */
  battleHeroes: Lineup = new Map();

  private readonly basic = new Knowledge(5 * MINUTE);
  private readonly detail = new Knowledge(MINUTE);
  private readonly home = new Knowledge(MINUTE);

  constructor(id: PlayerId) {
    this.id = id;
  }

  // Each of these says whether that part is fresh, and has the handler run as soon as it is: at once, or when the server
  // has told it, to this one who asks with `requestIfNeed` or to another.

  /** Name, picture, level and power. */
  hasBasicData(requestIfNeed = false, handler?: Callback | null): boolean {
    // Details bring the basic data along.
    const mayRequest = requestIfNeed && !this.detail.isAsked;
    const isFresh = this.basic.has(mayRequest, handler, () => this.requestBasicData());
    // Whoever asks next needn't wait: what is known will do.
    if (!isFresh && this.lv && this.battleValue) this.basic.refresh();
    return isFresh;
  }

  private requestBasicData(): void {
    const { id } = this;
    const { FriendProxy } = GameData;
    if (FriendProxy.isFriend(id)) SocketManager.sendMsg('c2s_normal_friends_info_req', { player_id: [id] });
    else if (FriendProxy.isEnemy(id)) SocketManager.sendMsg('c2s_enemy_info_req', { player_id: [id] });
    else SocketManager.sendMsg('c2s_given_player_data_req', { player_id: id });
  }

  /** Heroes and formation. */
  hasDetailData(requestIfNeed = false, handler?: Callback | null): boolean {
    return this.detail.has(requestIfNeed, handler, () =>
      SocketManager.sendMsg('c2s_player_details_req', { player_id: this.id, friend_type: this.type ?? ANY_FRIEND }),
    );
  }

  /** What hangs about the player's home. */
  hasHomeData(requestIfNeed = false, handler?: Callback | null): boolean {
    return this.home.has(requestIfNeed, handler, () =>
      SocketManager.sendMsg('c2s_get_player_home_data_request', { player_id: this.id }),
    );
  }

  /** The line is gone, and the answers with it. */
  stopWaiting(): void {
    for (const knowledge of [this.basic, this.detail, this.home]) knowledge.stopWaiting();
  }

  /** Fills a row of a list with what is known now, and again with what the server tells: unless it shows another by then. */
  showIn(row: object, fill: () => void): void {
    shown.set(row, this);
    const refill = () => {
      if (shown.get(row) === this) fill();
    };
    if (!this.hasBasicData(true, new Handler(row, refill))) fill();
  }

  setAvatar(image: Image): void {
    // The pictures of simulated opponents are the game's own.
    showAvatar(image, this.avatar, serverOf(this.id) ? this.avatar : '');
  }

  // What the server tells

  initBasicData(data: player_base_info): void {
    this.name = data.name ?? '';
    this.avatar = data.icon ?? '';
    this.lv = data.lev ?? 0;
    this.vip = data.vip_lev ?? 0;
    this.battleValue = data.combat ?? 0;
    this.loginTime = data.login_time ?? 0;
    this.logoutTime = data.logout_time ?? 0;
    this.basic.arrive();
  }

  initFriendData(data: friend_info): void {
    this.name = data.name ?? '';
    this.avatar = data.figure_url ?? '';
    this.lv = data.level ?? 0;
    this.vip = data.vip_lev ?? 0;
    this.planetLv = data.star_lev ?? 1;
    this.battleValue = data.battle_value ?? 0;
    this.money = data.gold ?? 0;
    this.basic.arrive();
  }

  initDetailData(data: s2c_player_details_ret): void {
    this.type = data.friend_type;
    this.lv = data.player_lev ?? 0;
    this.battleValue = data.team_combat ?? 0;
    this.money = data.gold ?? 0;
    const team = data.hero_in_team.map(({ index = 0, data = {} }) => [index, HeroInfo.from(data)] as const);
    const heroes = [...data.hero_in_home.map(HeroInfo.from), ...team.map(([, hero]) => hero)];
    this.heroInfoDic = new Map(heroes.map(hero => [hero.id, hero]));
    this.battleHeroes = new Map(team.map(([position, { id }]) => [position, id]));
    this.detail.arrive();
    this.basic.arrive();
  }

  /** The balloons themselves are the visitors' business. */
  initHomeData(): void {
    this.home.arrive();
  }
}
