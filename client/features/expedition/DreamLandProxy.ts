import { BattleType, DungeonType } from '../../../common/enums/battle.ts';
import type { dungeon_formation } from '../../../common/messages.ts';
import { dreamStart } from '../../../common/rules/expedition.ts';
import { BattleArrayType } from '../../../common/rules/player.ts';
import { GameData } from '../../app/GameData.ts';
import { LocalKey } from '../../app/LocalKey.ts';
import type { BattleInfo } from '../../model/BattleInfo.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { AlertMode } from '../../ui/UIManager.ts';
import { ExpeditionProxy } from './ExpeditionProxy.ts';

/** How a hero of the run is doing, as the server last reported it. */
export interface RunAttribute {
  readonly hp: number;
  readonly maxHp: number;
  readonly anger: number;
}

/** Several accounts may sign in on one device, so each player has a key of their own. */
const abandonStorageKey = () => `${LocalKey.dreamLandWasAbandon}_${GameData.UserProxy.userInfo.id}`;

/** The dream land: a run whose heroes keep their wounds, and that ends when all have fallen or the player gives up. */
export class DreamLandProxy extends ExpeditionProxy {
  static override readonly NAME = 'DreamLandProxy';
  override readonly type = DungeonType.DRAEM;
  override readonly title = '梦境寻宝';
  protected override readonly alertMode = AlertMode.DreamLand;
  protected override readonly quickBattleType = BattleType.DREAM;
  protected override readonly quickDifficulty = 0;
  /** A run is in progress and one of its heroes is alive. */
  isInBattle = false;
  /** The server holds an earlier run, which the next start resets first. */
  wasBattle = false;
  /** The player gave up the run. The server is not told, so the device remembers it. */
  wasAbandon = false;
  private readonly posAttribute = new Map<number, RunAttribute>();

  get battleArray() {
    return GameData.BattleArrayProxy.getBattleArray(BattleArrayType.DreamLand);
  }

  override signInEnds(): void {
    super.signInEnds();
    this.wasAbandon = GameData.LocalProxy.get(abandonStorageKey(), this.wasAbandon)!;
  }

  getAttributeByHeroID(heroID: number): RunAttribute | undefined {
    return this.posAttribute.get(heroID);
  }

  /** A hero's share of health and its anger. Outside a run, and before the first report, it is unhurt. */
  getHealth(heroID: number): { share: number; anger: number } {
    const { hp = 1, maxHp = 1, anger = 0 } = (this.isInBattle && this.getAttributeByHeroID(heroID)) || {};
    return { share: hp / maxHp, anger };
  }

  /** The checkpoint at which the next run would begin. */
  getStartLevel(): number {
    return dreamStart(this.dungeonInfo, this.progress.lastWon);
  }

  /** Asks what HP and anger the run's heroes have left. */
  requestFormation(): void {
    SocketManager.sendMsg('c2s_dungeon_formation_req', { type: this.type });
  }

  applyFormation(formation: readonly dungeon_formation[]): void {
    for (const { hero_id = 0, hp = 0, max_hp = 1, anger = 0 } of formation) {
      this.posAttribute.set(hero_id, { hp, maxHp: max_hp, anger });
    }
    const { pass } = this.progress;
    if (pass) this.setAbandoned(false);
    this.wasBattle = formation.length > 0;
    this.isInBattle = !pass && !this.wasAbandon && formation.some(({ hp }) => hp);
    if (!this.isInBattle) return;

    // The line-up may have been edited on another device, where the run had been given up.
    const heroes = new Map(formation.map(({ pos = 0, hero_id = 0 }) => [pos, hero_id]));
    const shown = this.battleArray.battleHeroes;
    const isSame = shown.size === heroes.size && [...heroes].every(([pos, id]) => shown.get(pos) === id);
    if (!isSame) this.battleArray.replaceHeroes(heroes);
  }

  requestExchange(pos_1: number, pos_2: number): void {
    SocketManager.sendMsg('c2s_exchange_dungeon_pos_req', { type: this.type, pos_1, pos_2 });
  }

  /** Gives up the run. A quick chain stops after the fight that is on its way. */
  abandon(): void {
    this.isInBattle = false;
    this.isInQuick = false;
    this.setAbandoned(true);
    this.requestCounts();
  }

  override continueQuick(record: BattleInfo): boolean {
    if (!record.isWin) this.isInBattle = false;
    this.requestFormation();
    return super.continueQuick(record);
  }

  protected override startRun(): void {
    const { type } = this;
    const formation = Array.from(this.battleArray.battleHeroes, ([pos, hero_id]) => ({ hero_id, pos }));
    if (this.wasBattle) SocketManager.sendMsg('c2s_dungeon_refresh_req', { type });
    // The run is counted at once, so a refusal has to fetch the true count.
    const recount = () => this.requestCounts();
    if (!SocketManager.sendMsg('c2s_set_dungeon_formation_req', { type, formation }, null, undefined, recount)) return;
    this.requestFormation();
    this.isInBattle = this.wasBattle = true;
    this.setAbandoned(false);
    this.posAttribute.clear();
    this.quickLimitLv = 0;
    this.times++;
    GameData.ReminderProxy.changeValue('ActivityDungeon');
  }

  protected override getQuickLimit(): number {
    return this.getMaxPassLevel();
  }

  private setAbandoned(wasAbandon: boolean): void {
    this.wasAbandon = wasAbandon;
    GameData.LocalProxy.set(abandonStorageKey(), wasAbandon);
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    DreamLandProxy: DreamLandProxy;
  }
}
