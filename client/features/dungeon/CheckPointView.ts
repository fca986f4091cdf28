/*
 * Shows one checkpoint and sends the player's fight or sweep for it. Stars, plays left and cost
 * are read from the proxies through getters, so each check uses current values and not those of
 * the last drawing. Both kinds of play go through whenAffordable, which either runs the play or
 * leaves it with the item check, and then through DungeonProxy.requestPlayDungeon. The answer does
 * not redraw the window but closes it.
 */
import { DungeonType } from '../../../common/enums/battle.ts';
import { MAX_STARS, MAX_SWEEPS, PlayType, playsLeft, sweepCount } from '../../../common/rules/dungeon.ts';
import { GameData } from '../../app/GameData.ts';
import { player } from '../../model/player.ts';
import { showStars } from '../../ui/common/stars.ts';
import { getDungeonCheckPointBG, getItemIcon, lookOf } from '../../ui/res/paths.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { CheckPointUI } from './CheckPointUI.ts';
import { NO_PLAYS_LEFT } from './checkpoint-card.ts';
import { bindFightButton, resumeTutorial } from './tutorial-steps.ts';

/** Added to a checkpoint's id, this gives the statistics event of fighting it. */
const TRACKING_OFFSETS: Readonly<Record<number, number>> = {
  [DungeonType.NORMAL]: 103000,
  [DungeonType.ELITE]: 105000,
};

interface Params {
  /**
   * Has to be NORMAL or ELITE, the two types with a tracking offset.
   */
  type: DungeonType;
  checkPointID: number;
}

/** A checkpoint of the normal or the elite dungeon: what it costs and gives, and the buttons to fight and sweep it. */
export class CheckPointView extends screen(() => CheckPointUI)<Params> {
  /**
   * The stars at the last refresh. resume compares them with the current ones to find out whether
   * a fight was won in the meantime.
   */
  private shownStars = 0;

  private get dungeon() {
    return GameData.DungeonProxy.getDungeonInfo(this.params.type);
  }

  private get stars(): number {
    return GameData.DungeonProxy.getStatus(this.params.checkPointID, this.params.type);
  }

  private get playsLeft(): number {
    const { DungeonProxy, UserProxy } = GameData;
    // Calls the imported rule, not this getter, which has the same name.
    return playsLeft(this.dungeon, DungeonProxy, UserProxy.userInfo.getVip(), this.params.checkPointID);
  }

  protected override createChildren(): void {
    this.btn_close.clickHandler = () => UIManager.shutdown(this);
    this.box_bg.on('click', this, () => UIManager.shutdown(this));
    this.btn_array.clickHandler = () => UIManager.startup('BattleArrayView');
    this.btn_challenge.clickHandler = () => this.whenAffordable(() => this.fight());
    this.btn_once.clickHandler = () => this.sweep(1);
    // MAX_SWEEPS is an upper limit; sweep lowers it to what the plays left and the player's means
    // allow.
    this.btn_quick.clickHandler = () => this.sweep(MAX_SWEEPS);
    bindFightButton(this.btn_challenge);
  }

  protected override onOpen(): void {
    this.refreshView();
  }

  protected override onOpened(): void {
    resumeTutorial();
  }

  refreshView(): void {
    const { type, checkPointID } = this.params;
    const { cost, checkPoint } = this.dungeon;
    // The id must belong to this dungeon, for a missing checkpoint would throw here.
    const { name, icon, monsters, times, fixedReward, getItem } = checkPoint.get(checkPointID)!;
    this.img_bg.skin = getDungeonCheckPointBG(icon);
    this.lab_name.text = name;
    // Every refresh moves the mark that resume compares with, so a rise in stars that has already
    // been drawn no longer closes the window.
    this.shownStars = this.stars;
    showStars(this.list_star, this.stars, MAX_STARS);
    this.list_enemy.show(monsters, (cell, { id }) => {
      // An enemy without a known look gets an empty skin, which also clears the picture a reused
      // cell had before.
      cell.skin = lookOf(id)?.icon ?? '';
    });

    this.icon_cost.skin = getItemIcon(cost.id);
    UIManager.addTipItem(this.icon_cost, cost.id);
    this.lab_costNum.text = this.lab_cost.text = `${cost.amount}`;
    // The daily count is shown for elite checkpoints only; the text below is set in either case.
    // It gives the plays made, not those left: 1 of 3 reads 1/3.
    this.row_times.visible = type === DungeonType.ELITE;
    this.lab_times.text = `${GameData.DungeonProxy.getCheckPointTimes(checkPointID, type)}/${times}`;

    this.list_fixReward.show(fixedReward, ({ img_item, lab_num }, { id, amount }) => {
      img_item.skin = getItemIcon(id);
      lab_num.text = `${amount}`;
      UIManager.addTipItem(img_item, id);
    });
    // Drops of a running event come after the checkpoint's own items, in one list.
    this.list_reward.show([...getItem, ...GameData.TimeDropProxy.dungeonDropItems], (cell, id) => cell.setItem(id));

    // Grey is only a look here: the buttons can still be tapped, and sweep then tells the player
    // that three stars are needed.
    this.btn_once.gray = this.btn_quick.gray = this.stars < MAX_STARS;
    // When no sweep is possible, the button tells how many there could be.
    this.lab_maxTimes.text = `扫荡${sweepCount(this.dungeon, player, this.playsLeft) || times || MAX_SWEEPS}次`;
  }

  /** After a reconnect. A fight whose answer was lost has been won: another would cost vitality again. */
  resume(): void {
    if (this.stars > this.shownStars) UIManager.shutdown(this);
  }

  /** Runs a play if one is left today and can be paid, also when the player first buys what is missing. */
  private whenAffordable(play: () => void): void {
    const { id, amount } = this.dungeon.cost;
    if (this.playsLeft === 0) UIManager.showToast(NO_PLAYS_LEFT);
    else if (GameData.ItemProxy.hasEnoughItem(id, amount, true, play, true)) play();
  }

  private fight(): void {
    const { type, checkPointID } = this.params;
    // A request that was not made must not be counted as a fight.
    if (!GameData.DungeonProxy.requestPlayDungeon(type, checkPointID, PlayType.Fight)) return;
    // Checkpoint 12 of the normal dungeon gives 103000 + 12 = 103012.
    GameData.SDKProxy.statEventTracking(TRACKING_OFFSETS[type]! + checkPointID, 0);
  }

  private sweep(most: number): void {
    const { type, checkPointID } = this.params;
    const send = () => {
      // Counted when the play runs and not at the tap, because the player may have bought vitality
      // in between. With a limit of 1 and 3 sweeps possible it sends 1; with a higher limit it
      // sends 3.
      const count = Math.min(most, sweepCount(this.dungeon, player, this.playsLeft));
      GameData.DungeonProxy.requestPlayDungeon(type, checkPointID, PlayType.Sweep, count);
    };
    // The stars are checked before the cost, so nobody is asked to buy vitality for a sweep that
    // is still locked.
    if (this.stars < MAX_STARS) UIManager.showToast('三星通关后开启');
    else this.whenAffordable(send);
  }
}

export class CheckPointViewMediator extends ScreenMediator<CheckPointView> {
  /**
   * A sweep closes the window just as a fight does, since both get the same answer. A login closes
   * it only if the stars have risen, and a new day redraws it for the fresh daily counts.
   */
  override interests = [
    on('s2c_play_dungeon_ret', () => UIManager.shutdown(this.view)),
    on('s2c_player_login_complete_notify', () => this.view.resume()),
    on('NEW_DAY_COME', () => this.view.refreshView()),
    on('StartWeakUI', () => GameData.GuideProxy.startupSpecialGuide(this.view.btn_challenge, { isIdle: true })),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    CheckPointView: Params;
  }
}
