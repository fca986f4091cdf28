import { DREAM_CHEST, DREAM_CLOUDS } from '../../../common/expedition-map.ts';
import type { CheckPointInfo } from '../../../common/tables/dungeon.ts';
import { GameData } from '../../app/GameData.ts';
import { box, image, label } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { BattleMarkView } from '../../ui/battle/BattleMarkView.ts';
import { background, SCENE, sideButton, topBar } from '../../ui/common/scene-controls.ts';
import { board, onColor, onPaper, TEXT_POWER } from '../../ui/common/styles.ts';
import { getCommonHeroQualityBg, getHeroAvatar } from '../../ui/res/paths.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { chest } from './controls.ts';
import { DreamerView } from './DreamerView.ts';

const NODE = { width: 230, height: 200, cloudY: 150 };

const DreamLandCheckPointItemUI = layout(
  'ui.DreamLand.DreamLandCheckPointItemUI',
  {
    btn_challenge: scaleButton(
      { width: NODE.width, height: NODE.height },
      {
        img_cloud: image({ skin: 'res/dreamland/dream_di1.png', centerX: 0, y: NODE.cloudY - 50 }),
        img_current: image({ skin: 'res/dreamland/dangqian.png', centerX: 0, y: -32 }),
        img_bg: image({ centerX: 0, y: -8 }),
        img_checkpoint: image({ width: 86, height: 86, centerX: 0, y: 34 }),
        lab_name: label({ ...onColor(30), centerX: 0, y: 156 }),
      },
    ),
  },
  { width: NODE.width, height: NODE.height },
);

/** One checkpoint of the path: a cloud, and on it the monster until it is beaten. */
class DreamLandCheckPointItemView extends viewOf(() => DreamLandCheckPointItemUI) {
  show({ id, name, frame, icon }: CheckPointInfo, lastWon: number): void {
    const isWon = id <= lastWon;
    this.img_cloud.gray = isWon;
    this.img_bg.visible = this.img_checkpoint.visible = !isWon;
    this.img_current.visible = id === lastWon + 1;
    this.img_bg.skin = `res/dreamland/${frame}.png`;
    this.img_checkpoint.skin = getHeroAvatar(icon);
    this.lab_name.text = name;
  }
}

const DreamLandItemUI = layout(
  'ui.DreamLand.DreamLandItemUI',
  {
    img_bg: image({ width: 92, height: 92, centerX: 0 }),
    img_avatar: image({ width: 72, height: 72, centerX: 0, y: 8 }),
    box_health: view(() => BattleMarkView, { centerX: 0, y: 80 }),
  },
  { width: 96, height: 116 },
);

/** A hero of the run with its health and anger. */
class DreamLandItemView extends viewOf(() => DreamLandItemUI) {
  show(heroID: number): void {
    const { quality, res_id } = GameData.tables.hero.information.named(heroID)!;
    const { share, anger } = GameData.DreamLandProxy.getHealth(heroID);
    this.img_bg.skin = getCommonHeroQualityBg(quality);
    this.img_avatar.skin = getHeroAvatar(res_id);
    this.box_health.show(share, anger);
    this.gray = share === 0;
  }
}

function node(index: number) {
  const { x, y } = DREAM_CLOUDS[index]!;
  return view(() => DreamLandCheckPointItemView, { x: x - NODE.width / 2, y: y - NODE.cloudY });
}

const caption = (text: string, y: number) => label({ ...onPaper(30), text, x: 56, y });
const value = (y: number) => label({ ...onPaper(32, TEXT_POWER), x: 206, y: y - 1, width: 130, align: 'center' });

export const DreamLandUI = layout('ui.DreamLand.DreamLandUI', {
  box_normal: box(
    { fill: true },
    {
      img_normal: background('res/scenebg/dream01.jpg'),
      img_record: image(
        { ...board, width: 440, height: 220, centerX: 0, bottom: 150 },
        {
          lab_timesCaption: caption('挑战次数:', 38),
          lab_times: value(38),
          btn_add: scaleButton({ skin: 'res/common/btn/jiahao.png', right: 44, y: 26 }),
          lab_bestCaption: caption('最高战绩:', 90),
          lab_best: value(90),
          lab_currCaption: caption('本次起点:', 142),
          lab_curr: value(142),
        },
      ),
      btn_go: scaleButton({ skin: 'res/dreamland/chufa.png', centerX: 0, bottom: 36 }),
    },
  ),
  box_battle: box(
    { fill: true },
    {
      img_battle: background('res/scenebg/dream.jpg'),
      box_map: box(SCENE, {
        box_reward: chest(DREAM_CHEST),
        box_node4: node(4),
        box_node3: node(3),
        box_node2: node(2),
        box_node1: node(1),
        box_node0: node(0),
        img_hero: view(() => DreamerView, { mouseEnabled: false }),
      }),
      box_listHero: image(
        { skin: 'res/dreamland/jingjidi.png', sizeGrid: '30,30,30,30', width: 120, left: 6, bottom: 24 },
        { list_hero: list(() => DreamLandItemView, { columns: 1, centerX: 0, y: 14 }) },
      ),
      btn_abandon: scaleButton({ skin: 'res/dreamland/abandon.png', right: 150, bottom: 14 }),
      btn_quick: scaleButton({ skin: 'res/dreamland/sweep.png', right: 16, bottom: 14 }),
    },
  ),
  btn_shop: sideButton('res/dreamland/baowushangdian.png', 0),
  btn_battlearray: sideButton('res/dreamland/buzhen.png', 1),
  ...topBar(),
});
