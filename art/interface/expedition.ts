// The expeditions' buttons, the dream's clouds and frames, and the planets' stamp and cards.
import type { Atlases } from '../kit/atlas.ts';
import { block, both, each, flat, INK, light, oval, place, puff, solid, star, stroke, tube } from '../kit/draw.ts';
import { centred, picture } from '../kit/picture.ts';
import { caption } from '../kit/text.ts';
import { icons, PART } from '../parts/icons.ts';
import { glow } from '../parts/landscape.ts';
import { BUTTON, paper } from '../parts/widgets.ts';
import { buttonPicture, medallionButton, pawPrint } from './shapes.ts';

/**
 * Draws the controls, markers and cards of two atlases, dreamland and planetadventure. roundButton
 * fixes one size, radius and text size for the round buttons of both, so a change here reaches
 * each of them. The dream's markers are layered by nodeFrame: ornaments behind the window show
 * only where they stick out past its radius of 60. Cards are built from a shared outline, and a
 * separate picture marks the chosen one. The pictures are made at load, and planetadventure
 * borrows one from dreamland, so dreamland has to come first.
 */
const roundButton = (icon: string, label: string, color: string) =>
  medallionButton(120, 120, icon, label, color, { radius: 44, size: 26 });

/**
 * The body is drawn over the bells and the upper ends of the legs, which start about 21 units from
 * its centre and so lie within its radius of 23. The hands meet at that centre, (0, 3).
 */
const alarmClock =
  both(side => solid(oval(side * 16, -19, 10, 8), '#ffc928', PART) + stroke(`M${side * 12},20L${side * 18},28`, 5)) +
  solid(oval(0, 3, 23), '#e8564f', PART) +
  flat(oval(0, 3, 16), paper.face) +
  stroke('M0,-8V3L8,8', 3.4);

/** A round window for a monster's head, with what stands behind it and what lies in front. */
const nodeFrame = (color: string, behind: string, front = '') =>
  centred(
    170,
    170,
    behind + solid(oval(0, 0, 60), color) + solid(oval(0, 0, 49), light(color, 0.7), { ...PART, line: 3.4 }) + front,
  );

/**
 * The long edges bend inwards to y = -55 and 55, so the window hides their middles and mainly the
 * corners stay in view.
 */
const pillow = solid('M-70,-62Q0,-48 70,-62Q58,0 70,62Q0,52 -70,62Q-58,0 -70,-62Z', '#fff8e8');
/**
 * The ears' bases end 57 to 59 units from the centre, just under the window's rim. Moving them
 * outwards would open a gap.
 */
const catEars = both(side => solid(`M${side * 54},-24L${side * 56},-76L${side * 12},-56Z`, '#ff9fc0'));
/**
 * Each twist begins at 52, hidden by the window, and ends at 81, inside the canvas's half width of
 * 85.
 */
const sweetWrapper = both(side =>
  solid(`M${side * 52},0L${side * 81},-28Q${side * 72},0 ${side * 81},28Z`, '#b5ebd9', { line: 4 }),
);

/**
 * The five numbered markers have the same canvas and window and differ in colour and ornament.
 * Only the last two also put something in front, a moon or a crown, which therefore overlaps the
 * rim.
 */
const dreamland = {
  dream_di1: centred(
    230,
    104,
    solid(puff(0, 0, 94, 30, 11), '#fffaf2', { ink: '#6b4a8c', shade: [0, -10], shine: null, shadeColor: '#8a5ad0' }),
  ),
  dangqian: centred(216, 216, glow(0, 0, 106, '#fff6b0') + flat(star(0, 0, 98, 74, 14), '#ffe14d', 0.85)),
  mengjing_1: nodeFrame('#5cc0ff', pillow),
  mengjing_2: nodeFrame('#ff9fc0', catEars),
  mengjing_3: nodeFrame('#5fd0a8', sweetWrapper),
  mengjing_4: nodeFrame(
    '#b98af0',
    solid(puff(0, 0, 66, 66, 12), '#efe2ff'),
    place(56, -54, icons.moon(), { scale: 0.7 }),
  ),
  mengjing_5: nodeFrame(
    '#ffc928',
    solid(star(0, 0, 76, 62, 12), '#e8564f'),
    place(0, -58, icons.crown(), { scale: 0.68 }),
  ),
  jingjidi: picture(
    100,
    100,
    flat(block(3, 3, 94, 94, 24), '#2a2350', 0.55) + stroke(block(3, 3, 94, 94, 24), 4, '#efe2ff', 0.8),
  ),
  chufa: buttonPicture(290, 100, 'orange', '出 发', { icon: icons.moon(), iconScale: 0.9, size: 42 }),
  sweep: roundButton(icons.bolt(), '扫荡', '#9bd8ff'),
  abandon: roundButton(alarmClock, '放弃', '#ffd078'),
  baowushangdian: roundButton(icons.lantern(), '宝物商店', '#ffd078'),
  buzhen: roundButton(icons.flag(), '布阵', '#b5ebd9'),
};

/**
 * The outline of both the card's body and its selection border, so the two coincide. The border's
 * stroke of 13 adds 6.5 on each side: the left edge at 7 comes to 0.5 and the right one at 199 to
 * 205.5, just within the width of 206. The ears use the room above y = 34.
 */
const CARD = block(7, 34, 192, 398, 22);

/** A card with a cat's ears, a coloured head for its title and paper below. */
const card = (color: string) =>
  picture(
    206,
    440,
    both(side => solid(`M${103 + side * 90},52L${103 + side * 84},8L${103 + side * 38},38Z`, color)) +
      solid(CARD, color, { shade: [0, -5], shine: [0, 4] }) +
      solid(block(17, 108, 172, 312, 15), '#fffaf0', { ...PART }) +
      each(
        [
          [36, 66],
          [170, 82],
        ],
        (x, y) => flat(star(x, y, 10, 4, 4), '#ffffff', 0.7),
      ),
  );

/**
 * The star's points reach 68 of the 70 units available. Its colour is lightened, so the same hue
 * as a card's can stand behind the icon.
 */
const bonusBadge = (icon: string, color: string) =>
  centred(140, 140, flat(star(0, 0, 68, 54, 12), light(color, 0.6)) + place(0, 0, icon, { scale: 1.6 }));

/** A beaten boss leaves a white flag, and the winner a stamp. */
const beaten = centred(
  220,
  190,
  tube('M34,84L66,-74', 8, '#c98a4b', { line: 3.4 }) +
    solid('M66,-78Q86,-88 104,-72Q94,-58 102,-40Q82,-52 63,-42Z', '#ffffff', { line: 3.6, shine: null }) +
    place(
      -14,
      20,
      solid(oval(0, 0, 66), paper.face, { ink: INK, shine: null }) +
        stroke(oval(0, 0, 56), 5, '#e0423a') +
        place(0, -22, pawPrint('#e0423a'), { scale: 1.15 }) +
        caption(0, 18, '已击败', 29, { fill: '#e0423a', outline: 0 }),
      { turn: -12 },
    ),
);

/**
 * card_selected holds only the border and the tick and has the cards' canvas size, so it fits over
 * any of the three colours. The yellow stroke of 7 on the stroke of 13 leaves 3 units showing on
 * either side. The sweep button is the very picture that dreamland uses.
 */
const planetadventure = {
  defeat: beaten,
  card_green: card('#6cc43a'),
  card_blue: card('#3fa9f5'),
  card_red: card('#f5704a'),
  card_selected: picture(
    206,
    440,
    stroke(CARD, 13) +
      stroke(CARD, 7, '#ffe14d') +
      solid(oval(176, 36, 25), BUTTON.green[0], { shine: null }) +
      place(176, 36, icons.tick(), { scale: 0.72 }),
  ),
  bonus_hp: bonusBadge(icons.heart(), '#6cc43a'),
  bonus_atk: bonusBadge(icons.atk(), '#f5704a'),
  bonus_def: bonusBadge(icons.def(), '#3fa9f5'),
  sweep: dreamland.sweep,
  abandon: roundButton(icons.swap(), '重置', '#ffd078'),
  chongwushangdian: roundButton(icons.chick(), '宠物商店', '#b5ebd9'),
  paihangbang: roundButton(icons.cup(), '排行榜', '#c9b2ff'),
};

/**
 * Neither object is checked where it is declared; the Atlases type checks both here, and their
 * names become the atlas names.
 */
export const expeditionAtlases: Atlases = { dreamland, planetadventure };
