// The page of the power contest. It only shows the prizes, which the server mails at the end.
import { TimeActivityID } from '../../../common/enums/time-activity.ts';
import type { ItemInfo } from '../../../common/tables.ts';
import { box, image, label } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { GetItemRenderView, showRewards } from '../../ui/common/GetItemRenderView.ts';
import { HeroAniItemView } from '../../ui/common/HeroAniItemView.ts';
import { rowCard } from '../../ui/common/RewardRowView.ts';
import { onPaper } from '../../ui/common/styles.ts';
import { timeLimitedPageMargins } from '../../ui/hubs.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import {
  type ActivityPageParams,
  activityOf,
  boardBelow,
  header,
  requestMissingTable,
  tierList,
} from './page-parts.ts';

const FEATURED_HERO = 901021;

/** For the first, second and third row, and for all others. */
const TROPHIES = [
  'res/timeactivity/cup-gold.png',
  'res/timeactivity/cup-silver.png',
  'res/timeactivity/cup-bronze.png',
  'res/timeactivity/cup-fish.png',
];

const FightingTestItemUI = layout(
  'ui.TimeActivity.FightingTestItemUI',
  {
    img_bg: image({ ...rowCard, fill: true }),
    img_trophy: image({ skin: TROPHIES[0], x: 22, centerY: 0 }),
    lab_grade: label({ ...onPaper(26), x: 160, y: 16 }),
    list_item: list(() => GetItemRenderView, { x: 158, y: 54, repeatY: 1, gap: 30, scaleX: 0.63, scaleY: 0.63 }),
  },
  { width: 642, height: 160 },
);

class FightingTestItemView extends viewOf(() => FightingTestItemUI) {
  show(index: number, places: string, rewards: readonly ItemInfo[]): void {
    this.img_trophy.skin = TROPHIES[index] ?? TROPHIES.at(-1)!;
    this.lab_grade.text = `战力第${places}名奖励`;
    showRewards(this.list_item, rewards);
  }
}

const FightingTestUI = layout('ui.TimeActivity.FightingTestUI', {
  box_page: box(timeLimitedPageMargins, {
    img_header: header('podium', '战力比拼', '战力前10的玩家可获得丰厚大礼'),
    box_hero: view(() => HeroAniItemView, { scaleX: 0.28, scaleY: 0.28, centerX: 196, y: 42 }),
    img_board: boardBelow(274),
    list_recharge: list(() => FightingTestItemView, tierList(298)),
  }),
});

export class FightingTestView extends screen(() => FightingTestUI)<ActivityPageParams> {
  private get activity() {
    return activityOf(TimeActivityID.FightingTest, this.params);
  }

  protected override onOpen(): void {
    this.img_pill.width = this.lab_line.width + 30;
    this.box_hero.reset(FEATURED_HERO, true, () => UIManager.startup('HeroPreviewView', { heroID: FEATURED_HERO }));
    this.checkEffective();
    UIManager.listItemSlide(this.list_recharge);
  }

  checkEffective(): void {
    requestMissingTable(this.activity);
    this.refreshView();
  }

  refreshView(): void {
    const bands = this.activity?.table?.toSorted((a, b) => a.level - b.level);
    if (!bands) return;
    this.list_recharge.show(bands, (cell, { level: last, rewards }, index) => {
      const first = index === 0 ? last : bands[index - 1]!.level + 1;
      cell.show(index, first === last ? `${last}` : `${first}-${last}`, rewards);
    });
  }
}

export class FightingTestViewMediator extends ScreenMediator<FightingTestView> {
  override interests = [
    on(['s2c_syn_zhanlibipin_info', 's2c_player_login_complete_notify'], () => this.view.checkEffective()),
    on('s2c_zhanlibipin_reward_ret', () => this.view.refreshView()),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    FightingTestView: ActivityPageParams;
  }
}
