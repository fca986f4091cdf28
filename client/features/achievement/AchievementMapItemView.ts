// One row of an achievement map: a floating island, and the stretch of road that leads up to the next one.
import { AchievementKind, AchieveType } from '../../../common/enums/achievement.ts';
import { TaskStatus } from '../../../common/enums/welfare.ts';
import type { AchievementTplInfo } from '../../../common/tables/achievement.ts';
import { GameData } from '../../app/GameData.ts';
import { Handler } from '../../engine/core/handler.ts';
import { box, image, label, row } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { QualityLightItemView } from '../../ui/common/QualityLightItemView.ts';
import { onColor, onPaper, TEXT_GOOD } from '../../ui/common/styles.ts';
import { TreasureBoxView } from '../../ui/common/TreasureBoxView.ts';
import { getAttributeIcon, getHeroQuality, getRolePortrait } from '../../ui/res/paths.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { PositionMarksView } from './PositionMarksView.ts';

/** Where the island and its road lie in the first row from the bottom, and in the odd and even rows above it. */
const PIECES = [
  { node: { x: 211, y: 22 }, route: { x: 204, y: -140, rotation: 10 } },
  { node: { x: 126, y: 54 }, route: { x: 374, y: -90, rotation: 0 } },
  { node: { x: 105, y: 21 }, route: { x: 137, y: -84, rotation: -5 } },
] as const;
/** How far a road reaches into the row above. */
export const ROUTE_OVERHANG_PX = 140;
/** Stands for a friend who has no hero. */
const STAND_IN_HERO = 901001;
const breath = { 0: 0.6, 30: 0.58, 60: 0.6 };

const AchievementMapItemUI = layout(
  'ui.Achievement.AchievementMapItemUI',
  {
    img_route: image(),
    box_node: box(
      { width: 427, height: 237 },
      {
        img_island: image({ skin: 'res/achievement/dao.png', y: 110 }),
        box_item: view(() => QualityLightItemView, { x: 96, y: 4, mouseEnabled: false }),
        img_hero: image({ x: 84, y: 160, anchorX: 0.5, anchorY: 1 }),
        lab_name: label({ ...onColor(23), centerX: -114, y: 156 }),
        box_bonus: image(
          { skin: 'res/achievement/jiacheng.png', x: 226, y: 2 },
          {
            img_attribute: image({ width: 34, height: 34, x: 9, centerY: -2 }),
            lab_attribute: label({ ...onPaper(24, TEXT_GOOD), x: 42, centerY: -2 }),
            box_battlearray: view(() => PositionMarksView, { x: 129, y: 9, scaleX: 0.66, scaleY: 0.66 }),
          },
        ),
        box_goal: row(
          { centerX: 0, centerY: 92, gap: 4, align: 'middle' },
          { lab_detail1: label(onPaper(26)), img_heroquality: image(), lab_detail2: label(onPaper(26)) },
        ),
        box_reward: view(() => TreasureBoxView, { x: 280, y: 60 }),
      },
    ),
  },
  {
    width: 644,
    height: 300,
    timelines: { ani_heroIdle: { fps: 30, loop: true, keys: { img_hero: { scaleX: breath, scaleY: breath } } } },
  },
);

export class AchievementMapItemView extends viewOf(() => AchievementMapItemUI) {
  private achievement!: AchievementTplInfo;

  protected override createChildren(): void {
    this.mouseThrough = true;
    this.box_reward.btn_icon.clickHandler = () => this.openChest();
  }

  /** Shows node `index` of a series, counted from the bottom. The player stands on node `ownIndex`. */
  show(series: readonly AchievementTplInfo[], index: number, ownIndex: number): void {
    const { AchievementProxy } = GameData;
    const [achievement, next] = [series[index]!, series[index + 1]];
    const piece = index === 0 ? 0 : 2 - (index % 2);
    this.achievement = achievement;
    // A road ends beneath the island of the row above.
    this.zOrder = index;
    Object.assign(this.box_node, PIECES[piece]!.node);
    Object.assign(this.img_route, PIECES[piece]!.route);
    const lit = next && AchievementProxy.isReached(next.id) ? '-1' : '';
    this.img_route.skin = next ? `res/achievement/route/${piece + 1}${lit}.png` : '';
    this.box_item.setItem(achievement.rewards[0]!.id);
    this.box_reward.setState(AchievementProxy.getStatus(achievement.id));
    this.showBonus(achievement);
    this.showGoal(achievement);
    if (index === ownIndex) this.showPlayer();
    else this.showFriend(achievement);
  }

  private showBonus({ attributes }: AchievementTplInfo): void {
    const [bonus] = attributes;
    this.box_bonus.visible = !!bonus;
    if (!bonus) return;
    this.img_attribute.skin = getAttributeIcon(bonus.id);
    this.lab_attribute.text = `+${bonus.number}`;
    this.box_battlearray.show(attributes.map(({ position }) => position));
  }

  private showGoal({ type, achieveType, needTimes, desc }: AchievementTplInfo): void {
    const countsHeroes = type === AchievementKind.Hero;
    this.lab_detail1.text = countsHeroes ? `拥有${needTimes}个` : desc;
    this.img_heroquality.skin = countsHeroes ? getHeroQuality(achieveType - AchieveType.HeroR + 1) : '';
    this.lab_detail2.text = countsHeroes ? '英雄' : '';
  }

  private showPlayer(): void {
    const [firstHero] = GameData.BattleArrayProxy.getBattleArray().battleHeroes.values();
    this.showStanding(GameData.UserProxy.userInfo.name, firstHero);
  }

  private showFriend(achievement: AchievementTplInfo): void {
    this.showStanding('');
    const id = GameData.AchievementProxy.getFriendAtAchieve(achievement.id);
    if (!id) return;
    const friend = GameData.FriendProxy.getOrCreatePlayer(id);
    const show = () => {
      // The list may have given this row another node while the profile was on its way.
      if (this.destroyed || this.achievement !== achievement) return;
      const [firstHero = STAND_IN_HERO] = friend.heroInfoDic.keys();
      this.showStanding(friend.name, firstHero);
    };
    // The name is part of the basic data, the heroes are part of the details.
    friend.hasBasicData(true, new Handler(this, () => friend.hasDetailData(true, new Handler(this, show))));
  }

  private showStanding(name: string, heroID?: number): void {
    this.lab_name.text = name;
    this.img_hero.skin = getRolePortrait(heroID);
  }

  private openChest(): void {
    const { AchievementProxy } = GameData;
    const { id, rewards } = this.achievement;
    const status = AchievementProxy.getStatus(id);
    if (status === TaskStatus.FinishNotRewarded) AchievementProxy.requestAchievementReward(this.achievement);
    // The second tap of a claim would open the preview under the reward popup.
    else if (!SocketManager.isAwaited('c2s_achievement_get_reward_request'))
      UIManager.startup('RewardPreviewView', { rewards, rewarded: status === TaskStatus.Rewarded });
  }
}
