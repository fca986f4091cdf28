/*
 * Lays out the adventure scene that `AdventureView` drives. The scene box lies at the back and
 * takes the tap for a step. The interface box above it covers the same area but lets taps through,
 * so that only its own controls hold them back. Heroes and whatever lies on the road are added to
 * `box_actionarea` at run time, and scrolling moves `scenebg` alone. The battle controls, the
 * event effect and the duel card start hidden.
 */
import { box, image, label } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { BattleControlsView } from '../../ui/battle/BattleControlsView.ts';
import { onColor, onPaper } from '../../ui/common/styles.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { DuelCardView } from './DuelCardView.ts';
import { EventEffectView } from './EventEffectView.ts';
import { GuardStripView } from './GuardStripView.ts';

/** The landscape repeats after this width. Its tiles overlap by one px, so that no seam shows between them. */
export const TILE_PX = 959;
/**
 * Tile 0 covers 0 to 960 and tile 1 covers 959 to 1919. The view wraps `scenebg.x` by `TILE_PX`,
 * so it stays above -959 and the 960 px landscape box is filled at every offset. A change of the
 * width must keep both in step.
 */
const tile = (index: number) =>
  image({ skin: ResManifest.adventureBg, x: index * TILE_PX, width: TILE_PX + 1, height: 1560 });

/**
 * Keys are frame numbers. `forwardAni` and `glowBtnAni` end on the values they start with, so they
 * can loop without a jump. `costVitalityAni` lifts the spent card by 50 px in 30 frames at 60 fps,
 * half a second, and ends at alpha 0, which is also the card's resting value, so it stays unseen
 * between steps.
 */
export const AdventureUI = layout(
  'ui.Adventure.AdventureUI',
  {
    /** Everything that takes the tap for the next step. */
    box_scene: box(
      { fill: true, mouseEnabled: true },
      {
        box_landscape: box(
          { width: TILE_PX + 1, height: 1560, centerX: 0, centerY: 0 },
          { scenebg: box({ width: 2 * TILE_PX, height: 1560 }, { img_tile0: tile(0), img_tile1: tile(1) }) },
        ),
        box_actionarea: box({ width: 720, height: 400, centerX: 0, centerY: 120, mouseEnabled: true }),
        box_forward: box(
          { width: 210, height: 176, right: 10, centerY: 130, mouseEnabled: true },
          { img_forward: image({ skin: 'res/adventure/qianjin.png' }) },
        ),
      },
    ),
    box_ui: box(
      { fill: true, mouseThrough: true },
      {
        box_idle: box(
          { fill: true, mouseThrough: true },
          {
            box_challengeboss: view(() => GuardStripView, { centerX: 0, bottom: 116, mouseEnabled: true }),
            box_costitem: box(
              { width: 200, height: 84, right: 8, bottom: 242, mouseEnabled: true },
              {
                ani_noncost: image({ skin: 'res/adventure/glow.png' }),
                img_costbg: image({
                  skin: 'res/common/bg/shurudi.png',
                  sizeGrid: '16,16,16,16',
                  x: 14,
                  y: 16,
                  width: 172,
                  height: 52,
                }),
                img_hascost: image({ x: 6, y: 4, width: 76, height: 76, mouseEnabled: true }),
                lab_hascostnum: label({ ...onPaper(32), centerX: 30, centerY: 0 }),
              },
            ),
            /** The spent card, which rises from the counter. */
            box_costpop: box(
              { width: 140, height: 79, right: 40, bottom: 300, alpha: 0 },
              {
                img_costitem: image({ width: 79, height: 79 }),
                lab_costitemnum: label({ text: '-1', ...onColor(38), x: 84, centerY: 0 }),
              },
            ),
          },
        ),
        box_battle: view(() => BattleControlsView, {
          left: 0,
          right: 0,
          top: 56,
          bottom: 116,
          visible: false,
          mouseThrough: true,
        }),
      },
    ),
    box_adventureeffect: view(() => EventEffectView, {
      centerX: 0,
      centerY: -326,
      visible: false,
      mouseEnabled: false,
    }),
    box_defense: view(() => DuelCardView, { right: 16, top: 190, anchorX: 0.5, visible: false }),
  },
  {
    timelines: {
      forwardAni: { fps: 24, keys: { img_forward: { x: { 0: 0, 20: 40, 40: 0 } } } },
      glowBtnAni: { fps: 60, keys: { ani_noncost: { alpha: { 0: 1, 25: 0, 50: 1 } } } },
      costVitalityAni: { fps: 60, keys: { box_costpop: { bottom: { 0: 300, 30: 350 }, alpha: { 0: 1, 30: 0 } } } },
    },
  },
);
