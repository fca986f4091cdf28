// The guess: three chests with a player on each. The server decides whether the pick was the rich one, and the figures
// on the chests are made up here to agree with it.

import { MessageEventID } from '../../../common/enums/inbox.ts';
import { SystemID } from '../../../common/ids.ts';
import { rowAtLevel } from '../../../common/rules/adventure.ts';
import { GameData } from '../../app/GameData.ts';
import { clock } from '../../engine/core/clock.ts';
import { tweens } from '../../engine/core/tween.ts';
import type { Node } from '../../engine/display/node.ts';
import { box, image, label } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { AvatarUI } from '../../ui/common/AvatarUI.ts';
import { SCENE } from '../../ui/common/scene-controls.ts';
import { onPaper } from '../../ui/common/styles.ts';
import { formatNum2Str } from '../../ui/numbers.ts';
import { screen } from '../../ui/Screen.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { blackBands, requestFinish, slideInBands } from './target-event.ts';

const PLAY_PLACES = [
  { x: 564, y: 571 },
  { x: 168, y: 571 },
  { x: 359, y: 849 },
] as const;
/** The chests grow as they move to their places. */
const DEALT_SCALE = 1.5;
const ARRIVAL_MS = 1000;
const MOVE_MS = 200;
const STAGGER_MS = 100;
const FIGURE_DROP_MS = 500;
const REVEAL_DELAY_MS = 1200;
const MAX_NAME_WIDTH_PX = 104;

const centred = { anchorX: 0.5, anchorY: 0.5 };
const chest = (skin: string, x: number, y: number) =>
  box(
    { x, y, width: 156, height: 144, ...centred, textScale: DEALT_SCALE },
    {
      btn_chest: scaleButton({ skin: `res/guessrich/${skin}.png` }),
      box_card: box(
        { x: 18, y: -96, width: 120, height: 110, visible: false },
        {
          box_avatar: view(() => AvatarUI, { x: 20, scaleX: 0.4, scaleY: 0.4 }),
          img_plate: image({ skin: 'res/guessrich/nameplate.png', x: 2, y: 72 }),
          lab_name: label({ ...onPaper(18), x: 60, y: 86, ...centred }),
          img_crown: image({
            skin: 'res/guessrich/crown.png',
            x: 60,
            y: -10,
            ...centred,
            scaleX: 0.8,
            scaleY: 0.8,
            visible: false,
          }),
        },
      ),
      lab_num: label({ font: '7-export', fontSize: 32, x: 78, y: 158, ...centred }),
      img_face: image({ x: 170, y: -52, ...centred, scaleX: 0, scaleY: 0 }),
    },
  );

const GuessRichUI = layout(
  'ui.Adventure.GuessRichUI',
  {
    img_guessBg: image({
      skin: 'res/effect/teixao.png',
      width: 1500,
      height: 1500,
      centerX: 0,
      centerY: 0,
      ...centred,
      visible: false,
    }),
    box_bands: blackBands(),
    box_chests: box(SCENE, {
      img_guess: image({ skin: 'res/guessrich/caifuhao.png', x: 360, y: 220, ...centred, visible: false }),
      img_win: image({ skin: 'res/guessrich/caidui.png', x: 360, y: 180, ...centred, visible: false }),
      box_purple: chest('baoxiang', 600, 640),
      box_blue: chest('baoxiang1', 450, 750),
      box_red: chest('baoxiang2', 590, 860),
    }),
  },
  { timelines: { bgAni: { fps: 24, keys: { img_guessBg: { rotation: { 0: 0, 240: 360 } } } } } },
);

/** Three figures by chest: the picked chest has the largest after a right guess, else the middle one. */
function makeUpFigures(picked: number, isWin: boolean): number[] {
  const { small, large } = rowAtLevel(GameData.tables.adventure.fakeNumber, GameData.LampProxy.planetLv);
  const figures = PLAY_PLACES.map(() => Math.ceil(Math.random() * (large - small) + small)).sort((a, b) => b - a);
  figures.splice(picked, 0, ...figures.splice(isWin ? 0 : 1, 1));
  return figures;
}

export class GuessRichView extends screen(() => GuessRichUI) {
  /** True from the deal to the pick. */
  private canGuess = false;
  private readonly chests = [this.box_purple, this.box_blue, this.box_red];

  protected override onOpened(): void {
    for (const [slot, chest] of this.chests.entries()) {
      chest.in.btn_chest.clickHandler = () => this.pick(slot);
      tweens.from<Node>(chest, { x: chest.x + UIManager.realW }, ARRIVAL_MS);
    }
    clock.after(ARRIVAL_MS, this, () => {
      GameData.facade.sendNotification('HIDE_ADVENTURE_HEROES');
      slideInBands(this, MOVE_MS);
    });
    clock.after(ARRIVAL_MS + MOVE_MS, this, this.deal);
  }

  private deal(): void {
    this.canGuess = this.img_guess.visible = true;
    tweens.from(this.img_guess, { scaleX: 0.2, scaleY: 0.2 }, 300, 'backOut');
    for (const [slot, chest] of this.chests.entries()) {
      const { box_card, box_avatar, lab_name, btn_chest } = chest.in;
      const candidate = GameData.AdventureProxy.adventureTargetInfos[slot];
      tweens.to<Node>(chest, { ...PLAY_PLACES[slot], scaleX: DEALT_SCALE, scaleY: DEALT_SCALE }, MOVE_MS);
      btn_chest.gray = !candidate;
      if (!candidate) continue;
      candidate.setAvatar(box_avatar.img_avatar);
      lab_name.text = candidate.name;
      lab_name.scale(Math.min(1, MAX_NAME_WIDTH_PX / lab_name.width));
      box_card.visible = true;
      tweens.from<Node>(box_card, { y: -UIManager.realH }, MOVE_MS, 'bounceInOut', null, slot * STAGGER_MS);
    }
  }

  private pick(slot: number): void {
    const candidate = GameData.AdventureProxy.adventureTargetInfos[slot];
    if (!this.canGuess || !candidate) return;
    this.canGuess = false;
    requestFinish(this, () => this.showResult(slot, candidate.name), candidate.id);
  }

  /** The other two chests show their figures first. */
  private showResult(picked: number, name: string): void {
    const figures = makeUpFigures(picked, GameData.AdventureProxy.isWin);
    for (const [slot, chest] of this.chests.entries()) {
      const { lab_num } = chest.in;
      lab_num.text = formatNum2Str(figures[slot]!);
      lab_num.visible = slot !== picked;
      tweens.from<Node>(lab_num, { y: -UIManager.realH }, FIGURE_DROP_MS, 'bounceInOut', null, slot * STAGGER_MS);
    }
    clock.after(REVEAL_DELAY_MS, this, () => this.reveal(picked, name));
  }

  private reveal(picked: number, name: string): void {
    const { AdventureProxy, MessageProxy } = GameData;
    const { isWin } = AdventureProxy;
    for (const [slot, chest] of this.chests.entries()) {
      const goals = slot === picked ? { x: 360, y: 630, scaleX: 2, scaleY: 2 } : { alpha: 0, visible: false };
      tweens.to<Node>(chest, goals, MOVE_MS);
    }
    const { lab_num, img_crown, img_face } = this.chests[picked]!.in;
    this.img_guess.visible = false;
    this.img_win.visible = img_crown.visible = isWin;
    this.img_guessBg.visible = lab_num.visible = true;
    // The result dialog covers the ground, so the figure moves onto the chest's lid.
    lab_num.y = 50;
    this.bgAni.play(0, true);
    img_face.skin = isWin ? 'res/guessrich/biaoqing.png' : 'res/guessrich/biaoqing1.png';
    tweens.from<Node>(lab_num, { scaleX: 2.5, scaleY: 2.5, alpha: 0 }, 800, 'elasticOut', null, 300);
    tweens.to<Node>(img_face, { scaleX: 0.45, scaleY: 0.45 }, 800, 'elasticOut', null, 600);
    tweens.from<Node>(this.img_win, { scaleX: 2, scaleY: 2 }, MOVE_MS, 'backOut');

    const eventID = isWin ? MessageEventID.EXTORT_SUCCESS : MessageEventID.EXTORT_FAIL;
    const params = [name, SystemID.GOLD, AdventureProxy.getRewardGold()];
    MessageProxy.addPushMsg(eventID, null, params, () => UIManager.shutdown(this), true);
  }
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    GuessRichView: object;
  }
}
