// The animations of a fight by number, with what each shows: wind-ups 202 and 203, blows 204, hits 205, buffs 206.
import type { effectTimesTable } from '../common/tables/battle.ts';
import type { DraftOf } from '../common/tables/form.ts';

type EffectTime = NonNullable<DraftOf<typeof effectTimesTable>['effectTplDic']>[number];

const row = (effectId: number, interval: number, effectPos: number, sound?: number): EffectTime => ({
  effectId,
  effectPos,
  interval,
  hitTimeDetal: 100,
  soundId: sound ? `effect_${sound}` : '',
});

const BOTTOM = 8;
const BREAST = 10;

export const effectTimes: DraftOf<typeof effectTimesTable> = {
  effectTplDic: [
    row(202001, 60, 0, 24), // a warrior's skill: a ring of red paw prints closes in
    row(202002, 60, 0, 25), // an archer's skill: green feathers whirl up
    row(202003, 60, 0, 26), // a mage's skill: a violet star circle turns
    row(202004, 60, 0, 27), // a talisman wakes: golden rays
    row(202005, 70, 0, 28), // a boss gets serious: dark smoke and two eyes
    row(203001, 60, BOTTOM), // dust behind a crouching cat
    row(203002, 60, BOTTOM), // a short green gleam
    row(203003, 60, BOTTOM), // a short violet gleam
    row(203004, 60, BOTTOM), // dust under a heavy monster
    row(203005, 60, BOTTOM), // a red gleam
    row(203006, 60, BOTTOM), // a blue gleam
    row(203007, 60, BOTTOM), // steam
    row(203008, 60, BOTTOM), // cracks in the ground
    row(204001, 80, BREAST), // three claw marks
    row(204002, 70, BREAST, 19), // a big fist with a star
    row(204003, 70, BREAST, 20), // a frying pan comes down
    row(204004, 70, BREAST, 21), // a jet of water
    row(204005, 80, BREAST), // a small arrow with a feather
    row(204006, 80, BREAST), // a ball of violet sparks
    row(204007, 70, BREAST, 22), // soap bubbles
    row(204008, 70, BREAST, 23), // ice cream falls and freezes
    row(204009, 60, BREAST, 30), // a firework bursts
    row(204010, 50, BREAST, 31), // a bolt of lightning
    row(204011, 70, BREAST, 32), // a wave of notes
    { ...row(204012, 70, BREAST, 29), hitTimeDetal: -200 }, // paper planes or fishes sweep over a whole line
    row(204013, 70, BREAST, 33), // hearts
    row(204014, 70, BREAST, 34), // a ball of yarn unrolls round the target
    row(204015, 70, BREAST, 35), // pages and charms flutter
    row(204016, 70, BREAST, 36), // steam, leaves and petals
    row(205001, 60, BREAST, 39), // a spark of three short lines
    row(205002, 60, BREAST, 40), // stars and a bump
    row(205003, 60, BREAST), // a splash
    row(205004, 60, BREAST), // splinters of ice
    row(205005, 60, BREAST, 40), // flames
    row(205006, 50, BREAST), // small lightning all over
    row(205007, 60, BREAST, 40), // rings of sound
    row(205008, 60, BREAST), // scraps of paper
    row(205009, 80, BREAST, 37), // green plus signs and a warm light: healed
    row(205010, 60, BREAST, 38), // a cannon ball bursts on a planet
    row(205011, 60, BREAST), // a broken heart
    row(205012, 60, BREAST), // threads pull tight
    row(205013, 60, BREAST), // smoke
    // What stands on a fighter as long as a buff lasts.
    { effectId: 206001, interval: 120 }, // a small shield turns
    { effectId: 206002, interval: 120 }, // leaves rise
    { effectId: 206003, interval: 500 }, // stars circle over a dizzy head
    { effectId: 206004, interval: 500 }, // z z z
    { effectId: 206005, interval: 120 }, // a soap bubble round the whole cat
    { effectId: 206006, interval: 120 }, // a gleaming eye
    { effectId: 206007, interval: 100 }, // swords rise
    { effectId: 206008, interval: 100 }, // wind lines
    { effectId: 206009, interval: 200 }, // a sock over the eyes
    { effectId: 206010, interval: 200 }, // sticky tape over the mouth
    { effectId: 206011, interval: 100 }, // flames at the feet
    { effectId: 206012, interval: 200 }, // a cracked shield
    { effectId: 206013, interval: 120 }, // purple bubbles
    { effectId: 206014, interval: 200 }, // a target mark
  ],
};
