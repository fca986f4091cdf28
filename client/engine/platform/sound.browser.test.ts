/*
 * Renders oscillators offline through the node that `createOutput` returns and takes the loudest
 * sample, so the test needs neither a speaker nor a user gesture.
 */
import { expect, test } from 'vitest';
import { createOutput } from './sound.ts';

/** The highest level that comes out when so many equal tones play at once. */
async function peakOf(tones: number, level: number): Promise<number> {
  const context = new OfflineAudioContext(1, 44_100, 44_100);
  const output = createOutput(context);
  for (let i = 0; i < tones; i++) {
    const tone = new OscillatorNode(context, { frequency: 440 });
    tone.connect(new GainNode(context, { gain: level })).connect(output);
    tone.start(0.1);
  }
  return (await context.startRendering()).getChannelData(0).reduce((peak, value) => Math.max(peak, Math.abs(value)), 0);
}

test('loud sounds that fall together stay below full level, and a quiet one keeps its own', async () => {
  // Five tones in phase at 0.8 add up to a peak near 4, which only compression brings below 1.
  expect(await peakOf(5, 0.8)).toBeLessThan(1);
  expect(await peakOf(1, 0.2)).toBeCloseTo(0.2, 2);
});
