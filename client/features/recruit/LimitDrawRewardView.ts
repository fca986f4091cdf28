// The result of a limited draw. The reward queue opens it in place of the usual reward popup.
import { makeupRewards } from '../../../common/rules/items.ts';
import { GameData } from '../../app/GameData.ts';
import { MovieClip } from '../../engine/anim/movie-clip.ts';
import { tweens } from '../../engine/core/tween.ts';
import { box, label, row } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import type { RewardParams } from '../../model/rewards.ts';
import { rewardGrid, showRewardGrid } from '../../ui/common/reward-grid.ts';
import { onColor, shade, textButton } from '../../ui/common/styles.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { buyControls, pointsBar, showPrice } from './controls.ts';

const COVER_FADE_MS = 300;
/** At this scale the capsule machine hides the prize, but not the heading or the points. */
const FILM_SCALE = 0.85;

const LimitDrawRewardUI = layout('ui.Draw.LimitDrawRewardUI', {
  img_maskbg: shade(0.94),
  box_nomal: box(
    { width: 720, height: 1000, centerX: 0, centerY: -30, visible: false },
    {
      ...rewardGrid,
      box_other: box(
        { width: 720, height: 320, y: 660, visible: false },
        {
          box_compensate: row(
            { centerX: 0 },
            {
              lab_owned: label({ text: '当前拥有', ...onColor(28) }),
              lab_itemNum: label({ ...onColor(28), color: '#ff8a6b' }),
            },
          ),
          lab_caption: label({ text: '积分', ...onColor(28), x: 84, y: 68 }),
          progress_points: pointsBar(156, 68, 470),
          lab_progress: label({ ...onColor(24), centerX: 31, y: 70 }),
          ...buyControls(-140, 150),
          btn_close: scaleButton({ ...textButton('确认', 'orange'), width: 240, centerX: 140, y: 150 }),
        },
      ),
    },
  ),
  box_film: box({ width: 0, height: 0, centerX: 0, centerY: -78 }),
  img_maskStart: shade(1),
});

export class LimitDrawRewardView extends screen(() => LimitDrawRewardUI)<RewardParams> {
  private get heroIndex(): number {
    return this.params.heroIndex ?? 1;
  }

  protected override createChildren(): void {
    this.btn_close.clickHandler = () => this.closeAnd(() => GameData.ItemProxy.checkRepeat());
    this.btn_buy.clickHandler = () => this.closeAnd(() => GameData.LimitDrawProxy.canBuy(this.heroIndex));
  }

  protected override onOpened(): void {
    const { img_maskStart, box_other } = this;
    this.box_nomal.visible = true;
    showRewardGrid(this, GameData.ItemProxy.shift(), { noTip: true }, () => {
      box_other.visible = true;
    });
    showPrice(this);
    this.showProgress();
    this.playFilm();
    tweens.to(img_maskStart, { alpha: 0 }, COVER_FADE_MS, 'linear', () => img_maskStart.destroy());
  }

  /** Rewards that were queued while this popup was open would otherwise wait for the next reward. */
  protected override onClosed(): void {
    GameData.ItemProxy.checkPush();
  }

  /** The next draw would be for another hero. */
  endDay(): void {
    this.btn_buy.visible = this.box_priceTag.visible = false;
    this.btn_close.centerX = 0;
  }

  private showProgress(): void {
    const { LimitDrawProxy: model, ItemProxy, tables } = GameData;
    const total = model.getTotalDrawProgressValue(this.heroIndex);
    const { id } = makeupRewards(tables, model.GetHeroMessage(this.heroIndex).heroID)[0]!;
    this.lab_itemNum.text = `${ItemProxy.getItemTemplate(id)!.name}X${ItemProxy.getItemCount(id)}`;
    this.progress_points.value = model.state.progress / total;
    this.lab_progress.text = `${model.state.progress}/${total}`;
  }

  private playFilm(): void {
    const film = this.box_film.addChild(new MovieClip());
    film.scale(FILM_SCALE).loop = false;
    film.once('complete', film, film.destroy);
    film.load(ResManifest.limitDrawStartSwf.url, ResManifest.limitDrawStartSwf.atlas);
  }

  private closeAnd(next: () => void): void {
    UIManager.shutdown(this);
    next();
  }
}

export class LimitDrawRewardViewMediator extends ScreenMediator<LimitDrawRewardView> {
  override interests = [on('NEW_DAY_COME', () => this.view.endDay())];
}
