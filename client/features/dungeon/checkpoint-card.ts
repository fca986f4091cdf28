// What the chapter's ladder and the daily dungeons have in common: a cell's picture, name, marks and fight button.
import { PlayType } from '../../../common/rules/dungeon.ts';
import type { CheckPointInfo } from '../../../common/tables/dungeon.ts';
import { GameData } from '../../app/GameData.ts';
import type { Node } from '../../engine/display/node.ts';
import { image, label } from '../../engine/layout/controls.ts';
import type { Label } from '../../engine/text/label.ts';
import type { Image } from '../../engine/widgets/image.ts';
import { onColor, textButton } from '../../ui/common/styles.ts';
import { getDungeonCheckPointBG } from '../../ui/res/paths.ts';
import { type Interest, on } from '../../ui/ScreenMediator.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';

export const CARD_SIZE = { width: 636, height: 196 };
export const NO_PLAYS_LEFT = '今日挑战次数不足，请明日再来';
/** The hint finger waits so long for the list to come to rest. */
export const HINT_DELAY_FRAMES = 10;

/** The picture in its frame. Spread it first in a cell's layout, and `cardControls` over what else the cell draws. */
export const cardPicture = () => ({
  img_bg: image({ left: 8, right: 8, top: 8, bottom: 10 }),
  img_frame: image({ skin: 'res/dungeon/kuang.png', sizeGrid: '30,30,34,30', fill: true }),
});

export const cardControls = () => ({
  img_name: image(
    { skin: 'res/dungeon/mingpai.png', x: 6, y: 18 },
    { lab_name: label({ ...onColor(28), x: 18, centerY: -2 }) },
  ),
  img_pass: image({ skin: 'res/common/txt/tongguan.png', x: 306, y: 12 }),
  lab_times: label({ ...onColor(24), right: 24, y: 22 }),
  btn_challenge: scaleButton({ ...textButton('挑 战', 'orange'), width: 144, right: 18, bottom: 20 }),
  img_new: image({ skin: 'res/common/txt/new.png', right: 8, bottom: 72, mouseEnabled: false }),
});

interface Card {
  readonly img_bg: Image;
  readonly lab_name: Label;
  readonly img_pass: Node;
  readonly img_new: Node;
}

/** Draws the shared parts of a cell, and returns the checkpoint's stars. */
export function showCard(card: Card, type: number, { id, name, icon }: CheckPointInfo): number {
  const { DungeonProxy } = GameData;
  const stars = DungeonProxy.getStatus(id, type);
  card.img_bg.skin = getDungeonCheckPointBG(icon);
  card.lab_name.text = name;
  card.img_pass.visible = stars > 0;
  card.img_new.visible = stars === 0 && id <= DungeonProxy.getCurCheckPoint(type).id;
  return stars;
}

/** The messages that redraw a list of checkpoints. A fight's result shows only once the battle screen has closed. */
export const onPlaysChanged = (refresh: () => void): Interest[] => [
  on('ON_VIEW_CLOSED', ({ name }) => name === 'BattleFieldView' && refresh()),
  on('s2c_play_dungeon_ret', ({ play_type }) => play_type === PlayType.Sweep && refresh()),
  on(['NEW_DAY_COME', 's2c_syn_dungeon_times'], refresh),
];
