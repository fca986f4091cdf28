// One of every control, animation and kind of text, side by side.
import { tweens } from '../../client/engine/core/tween.ts';
import { stage } from '../../client/engine/display/stage.ts';
import '../../client/engine/layout/builtin.ts';
import {
  box,
  button,
  check,
  column,
  frames,
  html,
  image,
  input,
  label,
  movie,
  panel,
  progress,
  row,
  skeleton,
  slider,
  stack,
  tabs,
} from '../../client/engine/layout/controls.ts';
import { layout, list, view } from '../../client/engine/layout/layout.ts';
import { viewOf } from '../../client/engine/layout/view.ts';
import { loader, loadManifest } from '../../client/engine/load/loader.ts';
import { manifest } from '../../client/engine/load/manifest.ts';
import { singlePictures } from '../../client/engine/load/pictures.ts';
import { fonts } from '../../client/engine/text/fonts.ts';
import { isSinglePicture } from '../../common/picture-scale.ts';

/**
 * Lays out a single page that exercises the engine's controls with fixed texts and pictures, and
 * wires just enough behaviour to see them react. The layout constants describe the tree,
 * `ControlsView` fills in what a layout can't hold, such as animations, handlers and list data,
 * and `prepareControls` readies the stage, the manifests and the fonts. That preparation must
 * finish before the view is opened.
 */
const BROWN = '#7c3c00';
/**
 * Thirty consecutive ids, 901001 to 901030, each of which is also the name of an avatar picture.
 */
const cats = Array.from({ length: 30 }, (_, i) => 901001 + i);

const white = { color: '#ffffff', stroke: 6, strokeColor: '#4a2c17' };
/**
 * Spread first into every card, so a card's own position and size are added to the shared skin.
 */
const card = { skin: 'res/common/bg/tongyongdi.png', sizeGrid: '40,40,40,40' };
const title = (text: string) => label({ text, fontSize: 24, centerX: 0, top: 14, color: BROWN });
/**
 * The width equals the step between the tabs, which stand at 0, 104 and 208, so they touch without
 * overlapping.
 */
const choice = (text: string, x: number) =>
  button({
    x,
    width: 104,
    height: 52,
    skin: 'res/common/btn/tongyong1.png',
    label: text,
    labelStyle: { fontSize: 22, ...white },
  });

/**
 * The size decides how the list fills: six cells of 96 with five gaps of 10 take 626 of its 640
 * pixels. Thirty cats make five rows, more than its height of 222 can show, so it has to scroll.
 */
const CatCellUI = layout(
  'ui.Test.CatCellUI',
  {
    img_cat: image({ width: 84, height: 84, centerX: 0 }),
    btn_feed: button({ skin: 'res/common/btn/jiahao.png', right: 0, bottom: 0, width: 36, height: 36 }),
    lab_fed: label({ text: '', font: 'zhandouli-1-export', fontSize: 26, right: 2 }),
  },
  { width: 96, height: 96 },
);
class CatCell extends viewOf(() => CatCellUI) {}

/**
 * The stage box of 700 by 1260 leaves a margin of 10 on every side of a 720 by 1280 screen. Cards
 * are 340 wide, and the second column starts at 360, which keeps a gap of 20 and ends at 700. The
 * swing returns at frame 40 to the -10 it started from, so the loop has no jump.
 */
const ControlsUI = layout(
  'ui.Test.ControlsUI',
  {
    img_sky: image({ skin: 'res/scenebg/neicheng.jpg', fill: true }),
    box_stage: box(
      { width: 700, height: 1260, centerX: 0, centerY: 0 },
      {
        box_cats: image(
          { ...card, width: 340, height: 300 },
          {
            lab_cats: title('猫猫们'),
            ske_knight: skeleton({ x: 95, y: 270, scaleX: 0.45, scaleY: 0.45 }),
            mov_general: movie({ x: 245, y: 270, scaleX: 0.45, scaleY: 0.45 }),
            ani_whale: frames({
              x: 130,
              y: 55,
              interval: 200,
              loop: true,
              autoPlay: true,
              source: 'res/atlas/res/loadingmini.atlas',
            }),
          },
        ),
        box_texts: image(
          { ...card, x: 360, width: 340, height: 300 },
          {
            lab_outlined: label({ text: '描边大字 Lv.28', fontSize: 34, ...white, centerX: 0, top: 14 }),
            lab_wrapped: label({
              text: '今天去哪儿冒险喵？听说 Treasure Island 有吃不完的小鱼干！',
              fontSize: 22,
              wordWrap: true,
              color: BROWN,
              x: 20,
              y: 66,
              width: 300,
            }),
            lab_digits: label({ text: '128450', font: 'zhandouli-1-export', centerX: 0, y: 150 }),
            txt_rich: html({ x: 20, y: 196, width: 300, fontSize: 22, color: BROWN, wordWrap: true }),
            lab_link: label({ text: '', fontSize: 20, color: '#3f7a1c', x: 20, bottom: 14 }),
          },
        ),
        box_choices: image(
          { ...card, y: 320, width: 340, height: 300 },
          {
            tab_kind: tabs(
              { selectedIndex: 0, centerX: 0, y: 20 },
              {
                item0: choice('道具', 0),
                item1: choice('材料', 104),
                item2: choice('碎片', 208),
              },
            ),
            stk_kind: stack(
              { x: 20, y: 84, width: 300, height: 60 },
              {
                item0: label({ text: '第一页：冒险卡和猫粮', fontSize: 22, color: BROWN, centerX: 0, centerY: 0 }),
                item1: label({ text: '第二页：毛线和纸箱', fontSize: 22, color: BROWN, centerX: 0, centerY: 0 }),
                item2: label({ text: '第三页：拼图一角', fontSize: 22, color: BROWN, centerX: 0, centerY: 0 }),
              },
            ),
            chk_sound: check({
              skin: 'res/login/gouxuan.png',
              stateNum: 2,
              x: 24,
              y: 156,
              label: '开着声音',
              labelStyle: { fontSize: 22, color: BROWN },
            }),
            btn_go: button({
              skin: 'res/common/btn/shanchen-3.png',
              x: 24,
              bottom: 16,
              width: 140,
              height: 60,
              label: '出发',
              labelStyle: { fontSize: 28, ...white },
            }),
            btn_tired: button({
              skin: 'res/common/btn/shanchen-3.png',
              right: 24,
              bottom: 16,
              width: 140,
              height: 60,
              label: '累了',
              disabled: true,
              labelStyle: { fontSize: 28, ...white },
            }),
          },
        ),
        box_values: image(
          { ...card, x: 360, y: 320, width: 340, height: 300 },
          {
            lab_value: label({ text: '30%', fontSize: 26, color: BROWN, x: 24, y: 24 }),
            img_track: image({ skin: 'res/common/bg/jindu.png', x: 24, y: 70 }),
            pro_value: progress({ skin: 'res/common/bg/jindu$bar.png', x: 24, y: 70 }),
            sli_value: slider({
              skin: 'res/common/bg/heidi.png',
              sizeGrid: '12,12,12,12',
              thumbSkin: 'res/common/icon/xingxing.png',
              right: 40,
              y: 30,
              width: 18,
              height: 240,
            }),
            inp_name: input({
              prompt: '给猫猫起个名字',
              x: 24,
              y: 116,
              width: 220,
              height: 48,
              fontSize: 22,
              color: BROWN,
              maxLength: 8,
            }),
            row_stars: row(
              { x: 24, y: 184, gap: -6 },
              {
                img_star1: image({ skin: 'res/common/icon/xingxing.png' }),
                img_star2: image({ skin: 'res/common/icon/xingxing.png', gray: true }),
                img_star3: image({ skin: 'res/common/icon/xingxing.png', alpha: 0.5 }),
              },
            ),
            box_masked: image({ skin: 'res/avatar/901001.png', x: 176, y: 180, width: 76, height: 76 }),
          },
        ),
        box_list: image(
          { ...card, y: 640, width: 700, height: 300 },
          {
            lab_list: title('三十只猫猫排排坐'),
            list_cats: list(() => CatCell, {
              x: 30,
              y: 56,
              width: 640,
              height: 222,
              columns: 6,
              gap: 10,
              selectable: true,
            }),
          },
        ),
        box_panel: image(
          { ...card, y: 960, width: 340, height: 290 },
          {
            pan_story: panel(
              { x: 24, y: 24, width: 292, height: 242 },
              {
                col_story: column(
                  { gap: 10 },
                  {
                    lab_first: label({
                      fontSize: 22,
                      color: BROWN,
                      wordWrap: true,
                      width: 280,
                      text: '很久很久以前，有一只住在纸箱里的猫。',
                    }),
                    img_first: image({ skin: 'res/portrait/901001.png', width: 200, height: 200 }),
                    lab_last: label({
                      fontSize: 22,
                      color: BROWN,
                      wordWrap: true,
                      width: 280,
                      text: '后来纸箱变成了城堡，故事才刚刚开始。',
                    }),
                  },
                ),
              },
            ),
          },
        ),
        box_moves: image(
          { ...card, x: 360, y: 960, width: 340, height: 290 },
          {
            lab_moves: title('动起来'),
            img_ball: image({ skin: 'res/common/icon/SSR.png', x: 30, y: 80 }),
            cell_guest: view(() => CatCell, { x: 200, y: 130, anchorX: 0.5, anchorY: 0.5 }),
            btn_tween: button({
              skin: 'res/common/btn/lvanniu.png',
              x: 24,
              bottom: 18,
              width: 130,
              height: 60,
              label: '跳',
              labelStyle: { fontSize: 28, ...white },
            }),
          },
        ),
      },
    ),
  },
  {
    timelines: {
      swing: {
        loop: true,
        keys: { cell_guest: { rotation: { 0: [-10, 'sineInOut'], 20: [10, 'sineInOut'], 40: -10 } } },
      },
    },
  },
);

export class ControlsView extends viewOf(() => ControlsUI) {
  /**
   * Runs the set-up that needs the controls to exist. Everything set here lives in the controls or
   * in closures, and the view keeps no fields of its own.
   */
  protected override createChildren(): void {
    const { txt_rich, lab_link, list_cats } = this;
    // The href of the span is what the link handler receives, and the escaped brackets show as
    // plain characters instead of being read as a tag.
    txt_rich.text =
      '<font style="color:#e8564f;">汤圆</font>送来了<img src="res/common/icon/xingxing.png" style="width:26px;height:26px;"/>，<span href="cat=1">去道谢</span> &lt;喵&gt;';
    // Tapping the span writes "点了 cat=1", which makes the passed value visible on the page.
    txt_rich.on('link', this, (href: string) => {
      lab_link.text = `点了 ${href}`;
    });
    this.ske_knight.load('res/skeleton/901001.sk');
    // Asked for right after the load, without waiting for it to finish.
    this.ske_knight.play('stand', true);
    this.ske_knight.mouseEnabled = true;
    this.mov_general.load('res/heroswf/901028/901028.swf', 'res/atlas/res/heroswf/901028.atlas');
    this.mov_general.setupLoop(0, 29);
    // Tabs and stack each have three items in the same order, so the index of the one selects the
    // page of the other.
    this.tab_kind.selectHandler = index => {
      this.stk_kind.selectedIndex = index;
    };
    // The knight goes on running, and the label stays changed, since nothing here sets them back.
    this.btn_go.clickHandler = () => {
      this.ske_knight.play('run', true);
      this.btn_go.label = '跑啦';
    };
    // The slider counts in hundredths and the bar in fractions: 30 gives 0.3 and "30%". Only the
    // text is rounded, so 33.4 fills the bar to 0.334 and reads "33%".
    this.sli_value.changeHandler = value => {
      this.pro_value.value = value / 100;
      this.lab_value.text = `${Math.round(value)}%`;
    };
    // Set after the handler, so that a change reported by this assignment already finds it.
    this.sli_value.value = 30;
    this.btn_tween.clickHandler = () => {
      // Falls from 30 to the height it has in the layout, while the second tween moves it
      // sideways. They change different properties, so both can run at once.
      tweens.from(this.img_ball, { y: 30 }, 600, 'bounceOut');
      // The limit of 60 lies midway between the two resting places, 30 and 90, so each tap at rest
      // sends the ball to the other side.
      tweens.to(this.img_ball, { x: this.img_ball.x > 60 ? 30 : 90 }, 600, 'sineInOut');
    };
    // This cell stands outside the list, so the callback below never fills it and its picture must
    // be set by hand.
    this.cell_guest.img_cat.skin = 'res/avatar/901020.png';
    // The counts are kept by cat and not in the cells, so a cell that is filled anew takes its
    // number from here.
    const fed = new Map<number, number>();
    // Sets everything that depends on the cat each time, including an empty text for one not yet
    // fed; otherwise a cell used again could keep another cat's number.
    list_cats.show(cats, (cell, cat, index) => {
      cell.img_cat.skin = `res/avatar/${cat}.png`;
      cell.lab_fed.text = fed.has(cat) ? `${fed.get(cat)}` : '';
      // Assigned anew on each fill, so the button always feeds the cat that its cell shows now.
      cell.btn_feed.clickHandler = () => {
        fed.set(cat, (fed.get(cat) ?? 0) + 1);
        // The map alone changes nothing on the screen; filling this one cell again shows the new
        // count. The first feeding turns a missing entry into 0 + 1, so it reads "1".
        list_cats.refresh(index);
      };
    });
  }
}

/** What the view needs before it opens. */
export async function prepareControls(): Promise<void> {
  // The steps build on each other: the stage first, then the manifests, then the files. A caller
  // must await the whole before it creates the view.
  await stage.start({ width: 720, height: 1280 });
  singlePictures.has = isSinglePicture;
  // Set before the manifests are loaded, so that the base path is in place when the first paths
  // are resolved.
  manifest.basePath = '/';
  // Awaiting inside the loop loads the core manifest completely before the other one starts.
  for (const file of ['res/manifest_core.json', 'res/manifest.json']) await loadManifest(file);
  const files = ['res/font/fzcy.ttf', 'res/font/zhandouli-1-export.fnt'];
  // The loader reports through a callback, and the promise turns that into something to wait for,
  // so that labels aren't drawn before their fonts are there.
  await new Promise<void>(done => loader.load(files, () => done()));
  // The name matches the font file loaded above without its extension. Texts that name no font of
  // their own use it, while the digits ask for 'zhandouli-1-export' themselves.
  fonts.defaultFamily = 'fzcy';
}
