// The list cells of the bombardment screen.
import type { PlayerId } from '../../../common/player-id.ts';
import { GameData } from '../../app/GameData.ts';
import { image, label } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { NAME_COLOR, VIP_NAME_COLOR } from '../../ui/common/player-head.ts';
import { RankingPlaceView } from '../../ui/common/ranking-rows.ts';
import { onPaper } from '../../ui/common/styles.ts';
import { numberFormat2 } from '../../ui/numbers.ts';
import { getCommonHeroQualityBg, getHeroAvatar } from '../../ui/res/paths.ts';

const WorldBossHeroListItemUI = layout(
  'ui.WorldBoss.WorldBossHeroListItemUI',
  {
    img_bg: image({ width: 84, height: 84, x: 2, y: 2 }),
    img_avatar: image({ width: 68, height: 68, x: 10, y: 9 }),
    // A grey veil, because a grey filter on each cell would cost more than the rest of a frame.
    img_fired: image({ skin: 'res/worldboss/huise.png', x: 2, y: 2 }),
    img_selected: image({ skin: 'res/worldboss/xuanzhong.png', centerX: 0, centerY: 0 }),
  },
  { width: 88, height: 88 },
);

/** A hero of the line-up: framed while it is its turn, grey once it has fired. */
export class WorldBossHeroListItemView extends viewOf(() => WorldBossHeroListItemUI) {
  /** Position 0 is an empty cell. */
  show(position: number): void {
    const { heroes, currFirePos } = GameData.WorldBossProxy;
    const hero = GameData.tables.hero.information.get(heroes.get(position) ?? 0);
    this.img_bg.skin = getCommonHeroQualityBg(hero?.quality);
    this.img_avatar.skin = hero ? getHeroAvatar(hero.res_id) : '';
    this.img_selected.visible = !!hero && position === currFirePos;
    this.img_fired.visible = !currFirePos || position < currFirePos;
  }
}

const NAME_WIDTH_PX = 140;

const WorldBossDamageItemUI = layout(
  'ui.WorldBoss.WorldBossDamageItemUI',
  {
    img_row: image({ skin: 'res/worldboss/hang.png', centerY: 0 }),
    box_place: view(() => RankingPlaceView, { x: 2, y: -2, scaleX: 0.48, scaleY: 0.48 }),
    lab_name: label({ ...onPaper(21), x: 44, centerY: 0 }),
    lab_damage: label({ ...onPaper(20), right: 8, centerY: 0 }),
  },
  { width: 266, height: 40 },
);

/** A row of the ranking strip. */
export class WorldBossDamageItemView extends viewOf(() => WorldBossDamageItemUI) {
  show(id: PlayerId, damage: number, index: number): void {
    const { name, vip } = GameData.FriendProxy.getOrCreatePlayer(id);
    this.box_place.show(index);
    this.lab_name.text = name;
    this.lab_name.color = vip ? VIP_NAME_COLOR : NAME_COLOR;
    this.lab_name.scaleX = Math.min(1, NAME_WIDTH_PX / this.lab_name.width);
    this.lab_damage.text = numberFormat2(damage);
  }
}
