import { RankingType } from '../../../common/enums/ranking.ts';
import type { ItemInfo } from '../../../common/tables.ts';
import { GameData } from '../../app/GameData.ts';
import { box, image, label, stack, tabs } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { isSelf } from '../../model/player.ts';
import { rowBackground } from '../../ui/common/bag-rows.ts';
import { listField, popup } from '../../ui/common/frames.ts';
import { GetItemRenderView, showRewards } from '../../ui/common/GetItemRenderView.ts';
import { RankingItemView } from '../../ui/common/RankingItemView.ts';
import { MEDAL_COUNT, RankingPlaceView } from '../../ui/common/ranking-rows.ts';
import { onColor, onPaper, TEXT_POWER } from '../../ui/common/styles.ts';
import { numberFormat2 } from '../../ui/numbers.ts';
import { getAttributeIcon } from '../../ui/res/paths.ts';
import { screen } from '../../ui/Screen.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { onRowTap } from '../../ui/widgets/row-tap.ts';

const WorldBossRankingRewardUI = layout(
  'ui.WorldBoss.WorldBossRankingRewardUI',
  {
    img_row: rowBackground(),
    box_place: view(() => RankingPlaceView, { x: 60, centerY: -2 }),
    lab_order: label({ ...onPaper(36, TEXT_POWER), x: 10, width: 180, align: 'center', centerY: -2 }),
    list_item: list(() => GetItemRenderView, { repeatX: 3, gap: 24, x: 220, y: 20, scaleX: 0.82, scaleY: 0.82 }),
  },
  { width: 620, height: 152 },
);

/** The reward of one range of places. */
class WorldBossRankingRewardView extends viewOf(() => WorldBossRankingRewardUI) {
  show({ min, max, rewards }: { min: number; max: number; rewards: readonly ItemInfo[] }, index: number): void {
    this.box_place.visible = index < MEDAL_COUNT;
    if (this.box_place.visible) this.box_place.show(index);
    this.lab_order.text = this.box_place.visible ? '' : `${min}-${max}`;
    showRewards(this.list_item, rewards);
  }
}

const LIST = { columns: 1, x: 36, width: 620, top: 150, bottom: 92 };
const PAGE = { fill: true, mouseThrough: true };
const tab = (text: string, x: number) =>
  scaleButton({ skin: 'res/worldbossreward/yeqian.png', stateNum: 2, x, label: text, labelStyle: onColor(30) });

const WorldBossRankingUI = layout(
  'ui.WorldBoss.WorldBossRankingUI',
  popup('奖  励  排  行  榜', 692, 1080, {
    tab_type: tabs({ centerX: 0, y: 60 }, { item0: tab('累积伤害排行', 0), item1: tab('累积伤害奖励', 290) }),
    img_field: listField(142, 84),
    stack_view: stack(PAGE, {
      item0: box(PAGE, {
        list_damage: list(() => RankingItemView, LIST),
        img_norank: image(
          { skin: 'res/ranking/kong.png', centerX: 0, centerY: -20 },
          { lab_norank: label({ ...onPaper(28), text: '今日活动还未开启，暂无排名呦', centerX: 0, bottom: -50 }) },
        ),
        lab_selfrank: label({ ...onPaper(28), x: 44, bottom: 38 }),
        lab_selfdamage: label({ ...onPaper(28, TEXT_POWER), right: 44, bottom: 38 }),
      }),
      item1: box(PAGE, {
        list_rewards: list(() => WorldBossRankingRewardView, LIST),
        lab_hint: label({ ...onPaper(28), text: '活动结束，通过邮件领取奖励', centerX: 0, bottom: 38 }),
      }),
    }),
  }),
);

/** The damage ranking as the bombardment screen last fetched it, and the rewards by place. */
export class WorldBossRankView extends screen(() => WorldBossRankingUI) {
  /** The ranking on show. Newer replies replace it only at the next change of tab. */
  private ranks = GameData.WorldBossProxy.damageRanks;

  protected override createChildren(): void {
    this.btn_close.clickHandler = () => UIManager.shutdown(this);
    this.img_title.width = 460;
    this.tab_type.selectedIndex = 0;
    this.tab_type.selectHandler = () => this.refreshView();
    onRowTap(this.list_damage, index => this.onRankCellClick(index));
  }

  protected override onOpen(): void {
    this.refreshView();
  }

  refreshView(): void {
    this.stack_view.selectedIndex = this.tab_type.selectedIndex;
    if (this.tab_type.selectedIndex === 0) this.showRanking();
    else this.showRewards();
  }

  private showRanking(): void {
    const { damageRanks, selfTotalDamage } = GameData.WorldBossProxy;
    this.ranks = damageRanks;
    this.lab_selfrank.text = `我的排名：${damageRanks.findIndex(({ id }) => isSelf(id)) + 1 || '未上榜'}`;
    this.lab_selfdamage.text = `我的伤害：${selfTotalDamage}`;
    this.img_norank.visible = !damageRanks.length;
    this.list_damage.show(damageRanks, (row, { id, damage }, index) => {
      const player = GameData.FriendProxy.getOrCreatePlayer(id);
      row.show({ type: RankingType.race, unit: '伤害' }, player, numberFormat2(damage), index);
      row.img_type.skin = getAttributeIcon(1);
    });
    UIManager.listItemSlide(this.list_damage);
  }

  private showRewards(): void {
    this.list_rewards.show(GameData.tables.world_boss.damageRankRewards, (row, band, index) => row.show(band, index));
    UIManager.listItemSlide(this.list_rewards);
  }

  private onRankCellClick(index: number): void {
    const { id } = this.ranks[index]!;
    if (isSelf(id)) UIManager.showToast(`您当前排在第 ${index + 1} 位`);
    else GameData.FriendProxy.openCard(id);
  }
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    WorldBossRankView: object;
  }
}
