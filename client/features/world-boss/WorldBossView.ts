// The bombardment screen: the countdowns, the planet's health, the ranking strip and the doors to the other screens.
// The firing cycle is in Cannon.ts, and the change of planets in PlanetView.ts.
import { SystemID } from '../../../common/ids.ts';
import { refreshPrice, waitTime, windowOf } from '../../../common/rules/world-boss.ts';
import { SECOND } from '../../../common/time.ts';
import { formatTime } from '../../app/dates.ts';
import { GameData } from '../../app/GameData.ts';
import { clock } from '../../engine/core/clock.ts';
import { Point } from '../../engine/core/geometry.ts';
import { tweens } from '../../engine/core/tween.ts';
import type { Node } from '../../engine/display/node.ts';
import { Image } from '../../engine/widgets/image.ts';
import { BattleStage } from '../../ui/battle/BattleStage.ts';
import { getColor } from '../../ui/numbers.ts';
import { getItemIcon, getTimeCountDownSound } from '../../ui/res/paths.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { Cannon } from './Cannon.ts';
import type { Shot } from './WorldBossProxy.ts';
import { WorldBossUI } from './WorldBossUI.ts';

const POLL_MS = 10 * SECOND;
const FINAL_COUNTDOWN_MS = 11 * SECOND;
const HEALTH_TWEEN_MS = 300;
/** The flight of the heroes' heads from the join prompt into the hero list. */
const BOARDING = { flightMs: 800, stepMs: 200 };

export class WorldBossView extends screen(() => WorldBossUI)<{ isBack?: boolean }> {
  cannon!: Cannon;
  private readonly model = GameData.WorldBossProxy;

  protected override createChildren(): void {
    this.cannon = new Cannon(this);
    this.btn_close.clickHandler = () => this.leave();
    this.btn_join.clickHandler = () => UIManager.startup('WorldBossBattleArrayPromptView');
    this.btn_battlearray.clickHandler = () => UIManager.startup('WorldBossBattleArrayView');
    this.btn_combatinspire.clickHandler = () => UIManager.startup('WorldBossInspireView');
    this.btn_rewardrank.clickHandler = () => UIManager.startup('WorldBossRankView');
    this.btn_tresureboxreward.clickHandler = () => UIManager.startup('WorldBossTreasureBoxView');
    this.btn_refresh.clickHandler = () => this.model.requestRefresh();
    this.box_boss.switchedHandler = () => this.onBossSwitched();
    this.box_gunner.visible = false;
    this.ani_boxCanReward.play();
    this.inspireAni.play();
    UIManager.addTipHelp(this.btn_help, GameData.tables.world_boss.helpTip);
    GameData.ReminderProxy.registerReminder(this, 'VIP', () => this.refreshRefreshTimes());
    const currencies = [SystemID.GOLD, SystemID.MONEY] as const;
    this.box_topmenu.setItem(...currencies, false, true);
    for (const id of currencies)
      GameData.ReminderProxy.registerItemChgReminder(this, id, () => this.refreshCurrencies());
  }

  protected override onOpen(): void {
    GameData.BattleFieldProxy.hasWorldBattle = true;
    GameData.VisitProxy.backView = 'WorldBossView';
    BattleStage.liftLayers(UIManager.secondLayer);
    if (this.model.needSwitchBoss) this.model.finishBossSwitch();
    this.resetBossHP();
    this.refreshView();
    this.updateSecond();
    this.refreshDamageRank();
    this.pollHealth();
    this.model.requestDamageRank();
    clock.every(POLL_MS, this, this.pollRanking);
    GameData.SoundProxy.refreshPrimaryMusic();
  }

  protected override onClosed(): void {
    this.cannon.release();
    this.box_boss.release();
    this.model.isBossSwitching = GameData.BattleFieldProxy.hasWorldBattle = false;
    GameData.SoundProxy.refreshPrimaryMusic();
  }

  /** Draws all that the server's state of the day decides. */
  refreshView(): void {
    this.box_boss.show();
    this.refreshJoinState();
    this.refreshRefreshTimes();
    this.refreshInspire();
  }

  updateSecond(): void {
    const { tables } = GameData;
    const now = GameData.getNowTime();
    const isOpen = this.model.isBossBattleAvailable();
    const leftMs = windowOf(tables, now).end - now;
    const cooldownMs = this.model.getLeftRefreshTime();
    // The last poll has missed the end of the window.
    if (!isOpen && this.stack_view.selectedIndex) this.model.requestDamageRank();
    this.stack_view.selectedIndex = Number(isOpen);
    this.lab_ranktitle.text = isOpen ? '累计伤害排行：' : '上一轮伤害排行：';
    if (isOpen) {
      this.lab_leftbosstime.text = `活动倒计时：${formatTime(leftMs)}`;
      this.lab_refreshcountdown.text = cooldownMs > 0 ? `刷新倒计时：${formatTime(cooldownMs)}` : '';
    } else {
      this.lab_opentime.text = `每天${formatTime(tables.world_boss.openTime)}开启`;
      this.lab_opencountdown.text = `开启倒计时：${formatTime(waitTime(tables, now))}`;
    }
    if (leftMs >= 0 && leftMs < FINAL_COUNTDOWN_MS) this.playFinalCountdown(leftMs);
    this.refreshLeftTreasureOpenTimes();
    this.cannon.updateSecond();
  }

  private playFinalCountdown(leftMs: number): void {
    const color = getColor(0xff0000, 0xfff000, leftMs / FINAL_COUNTDOWN_MS);
    this.lab_activitycountdown.color = `#${color.toString(16)}`;
    this.lab_activitycountdown.text = `${Math.trunc(leftMs / SECOND) || 'Time Up'}`;
    this.activityCountDownAni.play();
    GameData.SoundProxy.playSound(getTimeCountDownSound(leftMs));
  }

  // The planet

  private get planet() {
    return GameData.tables.world_boss.boss.get(this.model.currBossLevel);
  }

  /** The health is not asked for while a shell flies, as the answer would wait for the hit. */
  private pollHealth(isForced = false): void {
    const { model } = this;
    const isDue = model.isBossBattleAvailable() && !model.isFiring && !model.isBossSwitching;
    if (isForced || isDue) model.requestBossHPRemain();
    clock.after(POLL_MS, this, this.pollHealth);
  }

  private resetBossHP(): void {
    tweens.stop(this.progress_bosshp);
    this.progress_bosshp.value = 0;
    this.lab_bosshp.text = '0';
  }

  refreshBossHP(): void {
    const total = this.planet?.hp ?? 0;
    const { curBossHPRemain } = this.model;
    tweens.stop(this.progress_bosshp);
    tweens.to(this.progress_bosshp, { value: total && curBossHPRemain / total }, HEALTH_TWEEN_MS);
    UIManager.addNumberChangeEffect(this.lab_bosshp, curBossHPRemain, { formatHandler: hp => `${hp}/${total}` });
  }

  /** The shell has hit, and what waited for that has changed the model. */
  onShellHit(): void {
    this.cannon.land();
    this.refreshView();
    this.refreshBossHP();
    this.refreshDamageRank();
    this.refreshCurrencies();
  }

  private onBossSwitched(): void {
    this.model.finishBossSwitch();
    this.box_boss.show();
    this.resetBossHP();
    this.pollHealth(true);
  }

  // The ranking strip

  private pollRanking(): void {
    if (this.model.isBossBattleAvailable()) this.model.requestDamageRank();
  }

  refreshDamageRank(): void {
    const { damageRanks } = this.model;
    this.lab_ranktitle.visible = damageRanks.length > 0;
    this.lab_norank.visible = !damageRanks.length;
    this.list_damage.show(damageRanks, (row, { id, damage }, index) => row.show(id, damage, index));
  }

  // The player's own part

  private refreshJoinState(): void {
    const { isJoin } = this.model;
    const hasJustJoined = isJoin && !this.box_gunner.visible;
    this.btn_join.visible = !isJoin;
    this.box_gunner.visible = isJoin;
    // After a lost line, the server may know of a shot whose reply never came.
    if (hasJustJoined || this.model.checkCurrFirePos()) this.cannon.refreshCurrHero();
    this.cannon.refreshAutoMode();
  }

  /** Each cell of the hero list appears when its hero's head has flown in from the prompt. */
  onJoined(): void {
    this.refreshJoinState();
    for (const [index, cell] of this.list_hero.cells.entries()) {
      cell.alpha = 0;
      tweens.to<Node>(cell, { alpha: 1 }, 1, 'linear', null, BOARDING.flightMs + index * BOARDING.stepMs);
    }
  }

  /** Flies the heroes' heads from the join prompt into the hero list. */
  board(heads: readonly Image[]): void {
    for (const [index, from] of heads.entries()) {
      const to = this.list_hero.cells[index]?.img_avatar;
      if (!to) continue;
      const head = UIManager.toastLayer.addChild(Object.assign(new Image(), { skin: from.skin }, boundsOf(from)));
      from.visible = false;
      tweens.to<Node>(head, boundsOf(to), BOARDING.flightMs, 'linear', () => head.destroy(), index * BOARDING.stepMs);
    }
  }

  /** A shot's gold is the player's at once, but shows only when the shell hits. */
  private refreshCurrencies(): void {
    if (!this.model.isFiring) this.box_topmenu.refreshView();
  }

  refreshRefreshTimes(): void {
    const { model } = this;
    const { id, amount } = refreshPrice(GameData.tables, model.usedRefreshTimes);
    this.lab_refreshtimes.text = `刷新次数：${model.getLeftRefreshes()}`;
    this.img_refreshItem1.skin = getItemIcon(id);
    this.lab_refresh_2.text = `${amount}`;
    this.btn_refresh.gray = model.getLeftRefreshes(Number.POSITIVE_INFINITY) <= 0;
  }

  refreshLeftTreasureOpenTimes(): void {
    this.ani_boxCanReward.visible = this.model.canOpenTreasureBox();
  }

  refreshInspire(): void {
    this.inspireAni.visible = this.model.inspiration > 0;
  }
}

/** The place and size of a picture, in the coordinates of the toast layer. */
function boundsOf(picture: Node) {
  const { x, y } = UIManager.toastLayer.fromStage(picture.toStage(new Point()));
  return { x, y, width: picture.width, height: picture.height };
}

export class WorldBossViewMediator extends ScreenMediator<WorldBossView> {
  override interests = [
    on('SECOND_LOOP', () => this.view.updateSecond()),
    on('FRAME_LOOP', deltaTime => this.view.cannon.update(deltaTime)),
    on('s2c_world_boss_data_response', () => this.view.refreshView()),
    on('s2c_world_boss_damage_rank_response', () => this.view.refreshDamageRank()),
    on('s2c_world_boss_hp_remain_response', () => this.view.refreshBossHP()),
    on('s2c_world_boss_dead_notify', () => {
      this.view.refreshBossHP();
      this.view.box_boss.show();
    }),
    on('ShellHit', () => this.view.onShellHit()),
    on('s2c_world_boss_join_response', ({ err_code }) => err_code || this.view.onJoined()),
    on('GunnersBoard', heads => this.view.board(heads)),
    on('s2c_world_boss_fire_response', (_, shot) => shot && this.view.cannon.showResult(shot as Shot)),
    on('s2c_world_boss_reset_cooldown_response', ({ err_code }) => {
      if (err_code) return;
      this.view.refreshRefreshTimes();
      this.view.box_topmenu.refreshView();
      this.view.cannon.refreshCurrHero();
    }),
    on('s2c_world_boss_open_treasure_response', () => this.view.refreshLeftTreasureOpenTimes()),
    on('s2c_world_boss_inspire_response', () => {
      this.view.refreshInspire();
      this.view.box_topmenu.refreshView();
    }),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    WorldBossView: { isBack?: boolean };
  }
}
