/*
 * Shows a fight's round number and lets the player change its speed or skip to its end. Speed and
 * the running fight are held by `BattleFieldProxy` and the VIP level by `UserProxy`, so the view
 * only redraws from them. It does not listen for changes: the skip button follows a new VIP level
 * only after another `reset`.
 */
import { VIPBuffType, vipPrivilege } from '../../../common/rules/recharge-vip.ts';
import { GameData } from '../../app/GameData.ts';
import { image, label } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { onPaper } from '../common/styles.ts';
import { UIManager } from '../UIManager.ts';
import { scaleButton } from '../widgets/controls.ts';

const MAX_ROUNDS = 20;

/**
 * Both speed buttons occupy the same corner, so exactly one may be visible at a time.
 */
const speedButton = (skin: string) => scaleButton({ skin, left: 14, bottom: 18 });

const BattleControlsUI = layout('ui.Battle.BattleControlsUI', {
  img_bunting: image({ skin: 'res/battlefield/bunting.png', centerX: 0, top: 0 }),
  img_round: image(
    { skin: 'res/battlefield/round.png', centerX: 0, top: 0 },
    { lab_time: label({ ...onPaper(34, '#e0483f'), centerX: 38, centerY: 10 }) },
  ),
  btn_speed1: speedButton('res/common/btn/X1.png'),
  btn_speed2: speedButton('res/common/btn/X2.png'),
  btn_skip: scaleButton({ skin: 'res/battlefield/skip.png', right: 14, bottom: 18 }),
});

const skipPrivilege = (vip: number) => vipPrivilege(GameData.tables, VIPBuffType.BattleSkip, vip);

/** The round sign and the speed and skip buttons of a fight. Its owner stretches it over the scene. */
export class BattleControlsView extends viewOf(() => BattleControlsUI) {
  protected override createChildren(): void {
    this.btn_speed1.clickHandler = this.btn_speed2.clickHandler = () => this.toggleSpeed();
    this.btn_skip.clickHandler = () => this.skip();
    this.reset();
  }

  /** Shows the state before the first round. */
  reset(): void {
    this.showRound(0);
    this.refreshSpeedView();
    const { UserProxy } = GameData;
    const maySkip = !!skipPrivilege(UserProxy.userInfo.getVip());
    const needed = maySkip ? undefined : UserProxy.nextVipWithMore(skipPrivilege);
    // Without the privilege the button still shows if a higher VIP level would grant it, and a tap
    // then names that level.
    this.btn_skip.visible = maySkip || !!needed;
    if (needed) UIManager.addTipText(this.btn_skip, `VIP${needed.vip}开启战斗跳过特权呦~`);
    else UIManager.removeTip(this.btn_skip);
  }

  showRound(round: number): void {
    this.lab_time.text = `${round}/${MAX_ROUNDS}`;
  }

  private toggleSpeed(): void {
    GameData.BattleFieldProxy.toggleTurbo();
    this.refreshSpeedView();
  }

  private refreshSpeedView(): void {
    // Any scale other than 1 counts as fast and shows the X2 picture.
    this.btn_speed1.visible = GameData.BattleFieldProxy.battleFrameTimeScale === 1;
    this.btn_speed2.visible = !this.btn_speed1.visible;
  }

  private skip(): void {
    const { BattleFieldProxy, UserProxy } = GameData;
    // Checks the privilege again, because the button is also visible to players who lack it.
    if (BattleFieldProxy.hasBattle && skipPrivilege(UserProxy.userInfo.getVip())) BattleFieldProxy.skipToEnd();
  }
}
