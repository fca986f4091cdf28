import {
  maxHeroes,
  positionOf,
  refuseAssistant,
  refuseHero,
  refuseRemoval,
  swapped,
  withAssistant,
  withHero,
  withoutAssistant,
  withoutHero,
} from '../../../common/rules/formation.ts';
import { BattleArrayType, type Lineup, lineup } from '../../../common/rules/player.ts';
import { lineupAttack, lineupPower } from '../../../common/rules/statistics.ts';
import { GameData } from '../../app/GameData.ts';
import { player } from '../../model/player.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { UIManager } from '../../ui/UIManager.ts';

/**
 * One of the player's formations. A change is applied locally at once, and the whole new line-up is sent to the server.
 * With `showAlert`, a toast says why a change is refused.
 */
export class BattleArrayInfo {
  readonly type: BattleArrayType;

  constructor(type: BattleArrayType) {
    this.type = type;
  }

  /** Hero ids by position 1 to 6. */
  get battleHeroes(): Lineup {
    return lineup(player, this.type);
  }

  hasHero(heroID: number): boolean {
    return positionOf(this.battleHeroes, heroID) !== 0;
  }

  hasAssistantHero(heroID: number): boolean {
    return this.type === BattleArrayType.Default && positionOf(player.assistants, heroID) !== 0;
  }

  canAddHero(): boolean {
    return this.battleHeroes.size < maxHeroes(GameData.tables, player.user.lv);
  }

  /** The next occupied position. After the last one it is the first with `loop`, otherwise undefined. */
  getNextPos(position: number, loop = false): number | undefined {
    const positions = [...this.battleHeroes.keys()];
    return positions[positions.indexOf(position) + 1] ?? (loop ? positions[0] : undefined);
  }

  getFighting(): number {
    return lineupPower(GameData.tables, player, this.battleHeroes);
  }

  /** The total attack of the formation. The world boss formation includes today's inspiration bonus. */
  getAtk(): number {
    const bonus = this.type === BattleArrayType.WorldBoss ? GameData.WorldBossProxy.inspiration : 0;
    return lineupAttack(GameData.tables, player, this.battleHeroes, bonus);
  }

  /** Whether the formation may be changed. The world boss formation is locked while the player is in that fight. */
  canAlterBattleArray(showAlert = false): boolean {
    const isLocked = this.type === BattleArrayType.WorldBoss && GameData.WorldBossProxy.isInBattle();
    return !isRefused(isLocked ? '炮击星球活动中，无法调整布阵哦' : undefined, showAlert);
  }

  /** Without a position the hero takes the first free one. */
  requestAddHero(heroID: number, position?: number, showAlert = false): void {
    if (!this.canAlterBattleArray(showAlert)) return;
    if (isRefused(refuseHero(GameData.tables, player, this.type, heroID, position), showAlert)) return;
    this.become(withHero(GameData.tables, this.battleHeroes, heroID, position));
  }

  requestRemoveHero(heroID: number, showAlert = false): void {
    if (!this.canAlterBattleArray(showAlert)) return;
    if (isRefused(refuseRemoval(GameData.tables, player, this.type, heroID), showAlert)) return;
    this.become(withoutHero(GameData.tables, this.battleHeroes, heroID));
  }

  /** Swaps two positions, one of which may be empty. */
  requestInterchangeHero(one: number, other: number): void {
    if (!this.canAlterBattleArray(true)) return;
    const heroes = swapped(GameData.tables, this.battleHeroes, one, other);
    if (heroes !== this.battleHeroes) this.become(heroes);
  }

  /** Empties the formation and places these heroes, leaving out any that cannot be placed. */
  replaceHeroes(heroes: Lineup): void {
    GameData.BattleArrayProxy.formations.set(this.type, new Map());
    for (const [position, heroID] of heroes) this.requestAddHero(heroID, position);
  }

  private become(heroes: Lineup): void {
    GameData.BattleArrayProxy.formations.set(this.type, heroes);
    const heros = Array.from(heroes, ([pos, hero_id]) => ({ pos, hero_id }));
    SocketManager.sendMsg('c2s_update_battlearray_request', { type: this.type, heros });
  }

  /** Fills an empty formation with the heroes that have the highest attack. */
  checkBossBattleArray(): void {
    if (this.battleHeroes.size) return;
    const attacks = new Map(GameData.RoleProxy.heroInfos.map(hero => [hero.id, hero.getStatistics().atk]));
    const strongest = [...attacks.keys()].sort((a, b) => attacks.get(b)! - attacks.get(a)! || b - a);
    for (const id of strongest) this.requestAddHero(id);
  }

  /** Makes a hero an assistant. Returns false if that is not allowed. */
  requestAssistantHero(heroID: number, showAlert = false): boolean {
    if (isRefused(refuseAssistant(GameData.tables, player, heroID), showAlert)) return false;
    this.beAssisted(withAssistant(player.assistants, heroID));
    return true;
  }

  requestRemoveAssistantHero(heroID: number): void {
    this.beAssisted(withoutAssistant(player.assistants, heroID));
  }

  private beAssisted(assistants: Lineup): void {
    GameData.BattleArrayProxy.assistants = assistants;
    const support_hero = Array.from(assistants, ([site_id, hero_id]) => ({ site_id, hero_id }));
    SocketManager.sendMsg('c2s_hero_fetter_support_update_request', { support_hero });
  }
}

function isRefused(reason: string | undefined, showAlert: boolean): boolean {
  if (reason && showAlert) UIManager.showToast(reason);
  return reason !== undefined;
}
