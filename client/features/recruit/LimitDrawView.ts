// The limited draw: one of the round's two heroes on the stage, the points with their four chests, and the draw button.
import { formatTime } from '../../app/dates.ts';
import { GameData } from '../../app/GameData.ts';
import { mark } from '../../ui/badges.ts';
import { getHeroQuality, getOccupationPath } from '../../ui/res/paths.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { showPrice } from './controls.ts';
import { LimitDrawUI } from './LimitDrawUI.ts';

const CHEST_SKINS = ['silver', 'copper', 'gold', 'king'] as const;
const NAME_GAP_PX = 20;

export class LimitDrawView extends screen(() => LimitDrawUI) {
  /** The position of the shown hero in the pair: 1 or 2. */
  private heroIndex = 1;

  protected override createChildren(): void {
    this.btn_close.clickHandler = () => UIManager.shutdown(this);
    this.btn_left.clickHandler = () => this.turnTo(1);
    this.btn_right.clickHandler = () => this.turnTo(2);
    this.btn_buy.clickHandler = () => GameData.LimitDrawProxy.canBuy(this.heroIndex);
    this.refreshView();
  }

  refreshTime(): void {
    const { LimitDrawProxy: model } = GameData;
    const isFree = model.isfree();
    this.lab_time.text = formatTime(model.getFreeTime());
    this.lab_freeTime.text = `${formatTime(model.getDetailTime())}后免费`;
    this.lab_freeTime.visible = !isFree;
    showPrice(this);
    mark(this.btn_buy, isFree);
  }

  private turnTo(heroIndex: number): void {
    this.heroIndex = heroIndex;
    this.refreshView();
  }

  refreshView(): void {
    const { LimitDrawProxy: model, tables } = GameData;
    this.lab_afterHero.text = model.GetTomorrowHeroName().join('、');
    this.lab_times.text = `${tables.limit_recruit.times - model.state.drawTimes}`;
    this.btn_left.visible = this.heroIndex > 1;
    this.btn_right.visible = this.heroIndex < model.GetHeroMessages().size;
    this.showHero(model.GetHeroMessage(this.heroIndex).heroID);
    this.showPoints();
    this.refreshTime();
  }

  private showHero(heroID: number): void {
    const { lab_heroName, img_occupation, img_quality } = this;
    const { name, occupation, quality } = GameData.tables.hero.information.get(heroID)!;
    lab_heroName.text = `今日橙将：${name}`;
    img_occupation.skin = getOccupationPath(occupation);
    img_occupation.x = lab_heroName.x - NAME_GAP_PX;
    img_quality.skin = getHeroQuality(quality);
    img_quality.x = lab_heroName.x + lab_heroName.width + NAME_GAP_PX;
    this.box_hero.reset(heroID, true, () => UIManager.startup('HeroPreviewView', { heroID }));
  }

  private showPoints(): void {
    const { LimitDrawProxy: model } = GameData;
    const { heroIndex } = this;
    const chests = [...model.GetHeroMessage(heroIndex).progress];
    this.lab_point.text = `${model.state.progress}`;
    this.progress_points.value = model.state.progress / model.getTotalDrawProgressValue(heroIndex);
    this.list_box.show(chests, ({ in: { box_chest, lab_pointProgress } }, [progress, pieces], index) => {
      const rewarded = model.getDrawProgressRewardStatus(progress);
      lab_pointProgress.text = `${progress}`;
      box_chest.setState(rewarded, CHEST_SKINS[index]);
      box_chest.btn_icon.clickHandler = () =>
        UIManager.startup('LimitDrawPreviewView', { rewards: [pieces], rewarded, progress, heroIndex });
    });
  }
}

export class LimitDrawViewMediator extends ScreenMediator<LimitDrawView> {
  override interests = [
    on('SECOND_LOOP', () => this.view.refreshTime()),
    on(['s2c_ssr_draw_ret', 's2c_ssr_draw_got_reward_ret', 's2c_sync_ssr_draw_info', 'NEW_DAY_COME'], () =>
      this.view.refreshSoon(),
    ),
    // The popup shows a chest of the day on which it was opened, but a claim pays by the new day.
    on('NEW_DAY_COME', () => UIManager.shutdown('LimitDrawPreviewView')),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    LimitDrawView: object;
  }
}
