import type { friend_info, player_base_info, s2c_player_details_ret } from '../../common/messages.ts';
import { type PlayerId, serverOf } from '../../common/player-id.ts';
import type { Lineup } from '../../common/rules/player.ts';
import type { MonsterSite } from '../../common/tables/shared.ts';
import { MINUTE, SECOND } from '../../common/time.ts';
import { GameData } from '../app/GameData.ts';
import { clock } from '../engine/core/clock.ts';
import { type Callback, call, Handler } from '../engine/core/handler.ts';
import { guard } from '../engine/core/log.ts';
import type { Image } from '../engine/widgets/image.ts';
import { SocketManager } from '../net/SocketManager.ts';
import { getHeroAvatar } from '../ui/res/paths.ts';
import { showAvatar } from './avatars.ts';
import { HeroInfo } from './HeroInfo.ts';

/** The `friend_type` to send when the player's kind of friendship is unknown. */
const ANY_FRIEND = 0xffffffff;

/** Tracks whether one part of a player's data is still fresh, requests it if not, and queues those who wait for it. */
class CachedPart {
  isAsked = false;
  private time = 0;
  private lifetimeMs: number;
  private readonly waiting: Callback[] = [];

  constructor(lifetimeMs: number) {
    this.lifetimeMs = lifetimeMs;
  }

  has(requestIfNeed: boolean, handler: Callback | null | undefined, request: () => void): boolean {
    const isFresh = this.time !== 0 && GameData.getNowTime() - this.time <= this.lifetimeMs;
    if (handler) this.waiting.push(handler);
    if (isFresh) this.notifyWaiting();
    else if (requestIfNeed && !this.isAsked) {
      this.isAsked = true;
      // Allow a new request after five seconds, in case no reply comes.
      clock.after(5 * SECOND, this, this.stopWaiting);
      request();
    }
    return isFresh;
  }

  refresh(): void {
    this.time = GameData.getNowTime();
  }

  keepForever(): void {
    this.lifetimeMs = Number.POSITIVE_INFINITY;
    this.refresh();
  }

  arrive(): void {
    this.refresh();
    this.notifyWaiting();
  }

  stopWaiting(): void {
    clock.cancel(this, this.stopWaiting);
    this.isAsked = false;
  }

  private notifyWaiting(): void {
    this.stopWaiting();
    while (this.waiting.length) {
      const handler = this.waiting.shift();
      guard(() => call(handler));
    }
  }
}

/** The player that each list row currently shows. Rows are reused for different players. */
const playerOfRow = new WeakMap<object, PlayerInfo>();

/** The cached data of another player. Get the one shared record with `FriendProxy.getOrCreatePlayer(id)`. */
export class PlayerInfo {
  readonly id: PlayerId;
  /** Whether this is one of the arena's guards, whose data comes from a table. */
  isRobot = false;
  name = '';
  avatar = '';
  lv = 0;
  /** The fighting power. */
  battleValue = 0;
  vip = 0;
  /** The level of the player's lamp. */
  planetLv = 1;
  /** The player's gold (not diamonds, unlike `UserInfo.money`). */
  money = 0;
  /** Undefined until it is known. Only the data of a friend or an enemy carries it. */
  heroAmount: number | undefined;
  /** The player's score by `RankingType`, on the boards that have listed the player. */
  readonly RankingValue = new Map<number, number>();
  loginTime = 0;
  logoutTime = 0;
  /** When the player became an enemy; 0 for the enemies that the sign-in lists. */
  addEnemyTime = 0;
  /** Bit flags of `FriendType`; undefined until known. */
  type: number | undefined;
  heroInfoDic: ReadonlyMap<number, HeroInfo> = new Map();
  /** The default formation. */
  battleHeroes: Lineup = new Map();

  private readonly basic = new CachedPart(5 * MINUTE);
  private readonly detail = new CachedPart(MINUTE);
  private readonly home = new CachedPart(MINUTE);

  constructor(id: PlayerId) {
    this.id = id;
  }

  // Each `has…Data` method returns whether that part is fresh, and calls the handler as soon as it is. With
  // `requestIfNeed`, stale data is requested from the server.

  /** Basic data is the name, avatar, level and power. */
  hasBasicData(requestIfNeed = false, handler?: Callback | null): boolean {
    // A pending request for details will bring the basic data too.
    const mayRequest = requestIfNeed && !this.detail.isAsked;
    const isFresh = this.basic.has(mayRequest, handler, () => this.requestBasicData());
    // Stale but complete data is good enough for the next caller, who then need not wait.
    if (!isFresh && this.lv && this.battleValue) this.basic.refresh();
    return isFresh;
  }

  /** Requests a friend's data unless it is fresh. Basic data from elsewhere, such as a family, lacks heroes and gold. */
  loadFriendData(): void {
    if (this.heroAmount === undefined) this.requestBasicData();
    else this.hasBasicData(true);
  }

  private requestBasicData(): void {
    const { id } = this;
    const { FriendProxy } = GameData;
    if (FriendProxy.isFriend(id)) SocketManager.sendMsg('c2s_normal_friends_info_req', { player_id: [id] });
    else if (FriendProxy.isEnemy(id)) SocketManager.sendMsg('c2s_enemy_info_req', { player_id: [id] });
    else SocketManager.sendMsg('c2s_given_player_data_req', { player_id: id });
  }

  /** Detail data is the heroes and the formation. */
  hasDetailData(requestIfNeed = false, handler?: Callback | null): boolean {
    return this.detail.has(requestIfNeed, handler, () =>
      SocketManager.sendMsg('c2s_player_details_req', { player_id: this.id, friend_type: this.type ?? ANY_FRIEND }),
    );
  }

  /** Home data is the rewards that visitors can collect in the player's home. */
  hasHomeData(requestIfNeed = false, handler?: Callback | null): boolean {
    return this.home.has(requestIfNeed, handler, () =>
      SocketManager.sendMsg('c2s_get_player_home_data_request', { player_id: this.id }),
    );
  }

  /** Forgets pending requests after the connection was lost. */
  stopWaiting(): void {
    for (const part of [this.basic, this.detail, this.home]) part.stopWaiting();
  }

  /** Calls `fill` now, and again when fresh data arrives, unless the row shows another player by then. */
  showIn(row: object, fill: () => void): void {
    playerOfRow.set(row, this);
    const refill = () => {
      if (playerOfRow.get(row) === this) fill();
    };
    if (!this.hasBasicData(true, new Handler(row, refill))) fill();
  }

  setAvatar(image: Image): void {
    // Simulated opponents use the game's own pictures, so the platform is not asked for theirs.
    showAvatar(image, this.avatar, serverOf(this.id) && !this.avatar.startsWith('res/') ? this.avatar : '');
  }

  /** Makes this record an arena guard's. The server knows no such player, so it is never asked. */
  initRobot({ name, heroes }: { name: string; heroes: readonly (MonsterSite & { lv: number })[] }): void {
    this.isRobot = true;
    this.name = name;
    this.avatar = getHeroAvatar(GameData.RoleProxy.getRoleTemplate(heroes[0]!.id)!.res_id);
    this.battleValue = heroes.reduce((sum, { combat }) => sum + combat, 0);
    this.heroInfoDic = new Map(heroes.map(({ id, lv, star }) => [id, new HeroInfo(id, lv, star)]));
    this.battleHeroes = new Map(heroes.map(({ site, id }) => [site, id]));
    this.basic.keepForever();
    this.detail.keepForever();
  }

  // Updates from server messages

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
    this.heroAmount = data.hero_amount ?? 0;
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

  /** Marks the home data as fresh. The balloons themselves are stored by the home feature. */
  initHomeData(): void {
    this.home.arrive();
  }
}
