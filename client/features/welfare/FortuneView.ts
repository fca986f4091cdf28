// The fortune cat's popup.
import { SystemID } from '../../../common/ids.ts';
import { GameData } from '../../app/GameData.ts';
import { clock } from '../../engine/core/clock.ts';
import { tweens } from '../../engine/core/tween.ts';
import { box, image, label, row, skeleton } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { closeButton } from '../../ui/common/frames.ts';
import { board, onColor, onPaper, shade, TEXT_GOOD, textButton, title } from '../../ui/common/styles.ts';
import { formatNum2Str } from '../../ui/numbers.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { getItemIcon, getUIEffectSkeleton } from '../../ui/res/paths.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';

const RESULT_MS = 1500;
/** From this multiplier on, a draw gets the fanfare and the turning rays. */
const GREAT_MULTIPLIER = 10;
const CAT_FEET_Y = 530;

const FortuneUI = layout('ui.Activity.FortuneUI', {
  box_bg: box({}, { img_dark: shade() }),
  box_view: box(
    {},
    {
      box_panel: image(
        { ...board, width: 640, height: 900, centerX: 0, centerY: 0 },
        {
          img_shrine: image({ skin: 'res/fortune/shrine.png', centerX: 0, y: 56 }),
          img_rays: image({ skin: 'res/fortune/rays.png', x: 320, y: 330, anchorX: 0.5, anchorY: 0.5, alpha: 0 }),
          ske_cat: skeleton({ x: 320, y: CAT_FEET_Y, scaleX: 0.62, scaleY: 0.62 }),
          img_title: title('招财进宝'),
          box_result: row(
            { centerX: 0, y: 536, gap: 4, align: 'middle' },
            {
              img_gold: image({ width: 68, height: 68 }),
              lab_add: label({ ...onColor(50), color: '#ffe36b', text: '+' }),
              lab_total: label({ ...onColor(50), color: '#ffe36b' }),
            },
          ),
          lab_free: label({ ...onPaper(30, TEXT_GOOD), centerX: 0, y: 640 }),
          box_price: row(
            { centerX: 0, y: 634, gap: 6, align: 'middle' },
            { lab_price: label(onPaper(30)), img_item: image({ width: 46, height: 46 }) },
          ),
          btn_draw: scaleButton({ ...textButton('摇一摇', 'orange'), width: 280, centerX: 0, y: 690 }),
          lab_times: label({ ...onPaper(27), centerX: 0, y: 780 }),
          lab_footer: label({ ...onPaper(23), text: 'VIP可提升钻石摇一摇次数', centerX: 0, y: 826 }),
          btn_help: scaleButton({ skin: 'res/common/btn/bangzhu.png', right: 40, y: 694 }),
          btn_close: closeButton(),
        },
      ),
    },
  ),
});

export class FortuneView extends screen(() => FortuneUI) {
  protected override createChildren(): void {
    this.btn_close.clickHandler = () => this.leave();
    this.box_bg.on('click', this, () => this.leave());
    this.btn_draw.clickHandler = () => GameData.FortuneProxy.requestMoney();
    UIManager.addTipHelp(this.btn_help, GameData.tables.fortune.helpDescption);
    this.img_gold.skin = getItemIcon(SystemID.GOLD);
    this.img_item.skin = getItemIcon(SystemID.MONEY);
    this.ske_cat.load(getUIEffectSkeleton('1023'));
    this.ske_cat.play('stand', true);
    this.hideResult();
    this.refreshView();
  }

  refreshView(): void {
    const { FortuneProxy, RechargeProxy } = GameData;
    const { drawCount, freeDrawsLeft } = FortuneProxy;
    const costs = FortuneProxy.getAllDrawCosts();
    this.lab_footer.visible = !RechargeProxy.isClosed;
    this.lab_free.visible = freeDrawsLeft > 0;
    this.lab_free.text = `免费${freeDrawsLeft}次`;
    this.box_price.visible = freeDrawsLeft === 0 && drawCount < costs.length;
    this.lab_price.text = `花费:${formatNum2Str(costs[drawCount] ?? 0)}`;
    this.lab_times.text = `剩余次数：${costs.length - drawCount}`;
  }

  showResult(): void {
    const { FortuneProxy, SoundProxy } = GameData;
    const { critMul } = FortuneProxy;
    const isGreat = critMul >= GREAT_MULTIPLIER;
    this.lab_total.text = `${FortuneProxy.getEventGold() * critMul}`;
    SoundProxy.playSound(isGreat ? ResManifest.greatResultSound : ResManifest.goodResultSound);
    UIManager.startup('CriticalAnimationView', { criticalMul: critMul }, true);
    this.refreshView();
    this.box_result.visible = true;
    clock.after(RESULT_MS, this, this.hideResult);
    this.celebrate(isGreat);
  }

  private celebrate(isGreat: boolean): void {
    const { ske_cat, img_rays } = this;
    tweens.stop(ske_cat);
    ske_cat.y = CAT_FEET_Y - (isGreat ? 70 : 28);
    tweens.to(ske_cat, { y: CAT_FEET_Y }, 500, 'backOut');
    if (!isGreat) return;
    tweens.stop(img_rays);
    img_rays.alpha = 1;
    tweens.to(img_rays, { alpha: 0, rotation: img_rays.rotation + 120 }, RESULT_MS);
  }

  private hideResult(): void {
    this.box_result.visible = false;
  }
}

export class FortuneViewMediator extends ScreenMediator<FortuneView> {
  override interests = [
    on('s2c_fortune_draw_response', ({ result }) => {
      if (!result) this.view.showResult();
    }),
    // A purchase may raise the VIP level, and with it the number of draws.
    on(['NEW_DAY_COME', 's2c_fortune_data_notify', 's2c_recharge_success_notify'], () => this.view.refreshView()),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    FortuneView: object;
  }
}
