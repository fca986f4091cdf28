// The course of a fight: a feature calls `requestBattle`, the server's record arrives, the fight's kind says where it plays,
// the replay runs, a result screen opens, and closing that screen calls `endBattle`.
// One fight is on show at a time. A record that arrives meanwhile waits, with its kind, until the one before is over.
import { BattleType } from '../../../common/enums/battle.ts';
import type { Messages, s2c_battle_notify } from '../../../common/messages.ts';
import type { RequestName, Sent } from '../../../common/wire.ts';
import { GameData } from '../../app/GameData.ts';
import { clock } from '../../engine/core/clock.ts';
import { type Callback, call } from '../../engine/core/handler.ts';
import { type BattleCampInfo, BattleInfo } from '../../model/BattleInfo.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { type BattleKind, battleKinds, openResultPopup } from './kinds.ts';
import { ReplayClock } from './ReplayClock.ts';
import { sampleRecord } from './sample-record.ts';

/** The last of the losers needs this long to fall, which the result screen would hide. */
const RESULT_DELAY_MS = 700;
/** A fight in the dream land leaves its screen time to move before it opens, and its heroes time to heal after it. */
const DREAM_OPEN_DELAY_MS = 1000;
const DREAM_RESULT_DELAY_MS = 500;
const RECORD_TIMEOUT_MS = 10_000;

interface Fight {
  readonly type: BattleType;
  /** Unset until the server has sent it. */
  record?: BattleInfo;
}

export class BattleFieldProxy extends ReplayClock {
  static override readonly NAME = 'BattleFieldProxy';
  /** The kind of the running fight, or of the last one requested. `requestBattle` sets it. */
  battleType: BattleType = BattleType.ADVENTURE;
  /** A fight has been asked for or has arrived, and its result screen has not been closed yet. */
  hasBattle = false;
  /** The world boss screen is open: battle time runs for its numbers, without a record. */
  hasWorldBattle = false;

  /** The fights asked for and the records that wait, the oldest first. */
  private queue: Fight[] = [];
  private current: Fight | null = null;

  /** The fight on show is a dream-land checkpoint, after which the survivors are healed. */
  get isDreamFight(): boolean {
    return !!this.kind.isDreamFight?.();
  }

  private get kind(): BattleKind {
    return battleKinds[this.battleType];
  }

  /**
   * Sends a request that the server answers, or may answer, with a fight of this kind. The rest is as in
   * `SocketManager.sendMsg`. However the request ends, the flags are right afterwards.
   */
  requestBattle<N extends RequestName>(
    type: BattleType,
    name: N,
    fields?: Sent<Messages[N]>,
    okHandler?: Callback | null,
    responseParams?: unknown,
    failHandler?: Callback | null,
  ): boolean {
    const fight: Fight = { type };
    if (!this.current) this.battleType = type;
    this.queue.push(fight);
    this.refreshFlags();
    const recordFollows = battleKinds[type].recordFollowsReply?.();
    const dropIfEmpty = () => {
      if (!fight.record) this.drop(fight);
    };
    const answered = () => {
      // The line may break between the reply and a record that follows it.
      if (recordFollows) clock.after(RECORD_TIMEOUT_MS, fight, dropIfEmpty);
      else dropIfEmpty();
      call(okHandler);
    };
    const failed = () => {
      const needsReply = battleKinds[type].waitsForReply && !(fight === this.current && this.inBattle);
      if (!fight.record || needsReply) this.drop(fight);
      call(failHandler);
    };
    const isSent = SocketManager.sendMsg(name, fields, answered, responseParams, failed);
    if (!isSent) this.drop(fight);
    return isSent;
  }

  /** Takes in a battle notice. One that nobody waits for, as after a time-out, plays like a duel. */
  receive(notice: s2c_battle_notify): void {
    const record = new BattleInfo(notice);
    let fight = this.queue.find(each => !each.record);
    if (!record.roundInfos.length) {
      UIManager.showToast('获取战斗数据失败，检查是否有英雄');
      if (fight) this.drop(fight);
      return;
    }
    if (!fight) {
      fight = { type: BattleType.PK };
      this.queue.push(fight);
    }
    fight.record = record;
    clock.cancelAll(fight);
    rememberPlayer(record.defCampInfo);
    this.playNext();
  }

  /** Opens the victory popup for a dungeon sweep, which has no record. It shows `DungeonProxy.reward`. */
  showSweepResult(): void {
    this.queue.push({
      type: BattleType.DUNGEON,
      record: new BattleInfo({ round_info: [], drop_info: [], is_win: true }),
    });
    this.playNext();
  }

  /** Every result screen calls this when the player closes it. With `atOnce` the battle screen closes without the curtain. */
  endBattle(atOnce?: boolean): void {
    if (!this.current) return;
    clock.cancelAll(this);
    this.current = null;
    this.inBattle = false;
    this.refreshFlags();
    this.sendNotification('BATTLE_OVER', atOnce);
    this.playNextSoon();
  }

  playNextSoon(): void {
    if (this.queue.length) clock.after(0, this, this.playNext);
  }

  /** Moves the running fight on by one frame, which lasted `deltaTime` real ms. */
  update(deltaTime: number): void {
    if (this.hasBattle || this.hasWorldBattle) this.advance(deltaTime);
  }

  override leave(): void {
    super.leave();
    this.queue = [];
    this.current = null;
    this.hasBattle = this.inBattle = false;
    this.initBattleInfo(new BattleInfo());
  }

  override simulateInit(): void {
    this.battleType = BattleType.PK;
    this.initBattleInfo(new BattleInfo(sampleRecord));
  }

  protected override onStopped(isSkipped: boolean): void {
    if (this.isDreamFight) GameData.DreamLandProxy.requestFormation();
    const skippedDelay = this.isDreamFight ? DREAM_RESULT_DELAY_MS : 0;
    clock.after(isSkipped ? skippedDelay : RESULT_DELAY_MS, this, this.openResult);
  }

  private playNext(): void {
    const fight = this.queue.find(each => each.record);
    // The battle screen of the fight before stays until the curtain has covered it.
    if (fight?.record && !this.current && !UIManager.has('BattleFieldView')) this.play(fight, fight.record);
    this.refreshFlags();
  }

  private play(fight: Fight, record: BattleInfo): void {
    this.queue = this.queue.filter(each => each !== fight);
    this.current = fight;
    this.battleType = fight.type;
    this.initBattleInfo(record);
    this.refreshFlags();
    const { playsIn, quickRun } = this.kind;
    if (quickRun?.().continueQuick(record)) this.current = null;
    else if (playsIn === 'adventure') this.sendNotification('BATTLE_READY');
    else if (playsIn === 'screen' && this.isDreamFight) clock.after(DREAM_OPEN_DELAY_MS, this, openBattleScreen);
    else if (playsIn === 'screen') openBattleScreen();
    else if (!this.kind.waitsForReply) this.openResult();
  }

  private openResult(): void {
    const { openResult = openResultPopup } = this.kind;
    // Without a result screen nobody else would end the fight.
    if (openResult(this.battleInfo) === false) this.endBattle();
  }

  /** Forgets a fight that will never play. */
  private drop(fight: Fight): void {
    if (fight === this.current) this.current = null;
    else if (!this.queue.includes(fight)) return;
    this.queue = this.queue.filter(each => each !== fight);
    this.refreshFlags();
    battleKinds[fight.type].quickRun?.().abortQuick();
    this.playNextSoon();
  }

  private refreshFlags(): void {
    // Most adventure requests bring no fight, so they count only once their record is here.
    const counts = (fight: Fight) => fight.record || battleKinds[fight.type].playsIn !== 'adventure';
    this.hasBattle = !!this.current || this.queue.some(counts);
  }
}

function openBattleScreen(): void {
  UIManager.startup('BattleFieldView');
}

/** The record has the latest news of the defending player. */
function rememberPlayer({ cmderID, cmderName, cmderCombat, cmderLv, cmderFace, vip }: BattleCampInfo): void {
  if (!cmderID) return;
  const player = GameData.FriendProxy.getOrCreatePlayer(cmderID);
  Object.assign(player, { name: cmderName, battleValue: cmderCombat, lv: cmderLv, avatar: cmderFace, vip });
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    BattleFieldProxy: BattleFieldProxy;
  }
}
