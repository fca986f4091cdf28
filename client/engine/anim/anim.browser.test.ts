/*
 * Plays frame animations, skeletons, movie clips and timelines against files served from memory,
 * and checks where they stand and which events they emit. The `files` map answers the loader's
 * requests, and `frame` moves the shared clock, so playing time passes only when a test says so.
 * Loading stays asynchronous, which is why tests poll for it before they step the clock. Events
 * are collected in `heard`, which starts empty for each test along with a new stage and a new spy
 * on `log.error`.
 */
import { afterEach, beforeAll, beforeEach, expect, type MockInstance, test, vi } from 'vitest';
import { clock } from '../core/clock.ts';
import { log } from '../core/log.ts';
import { Node } from '../display/node.ts';
import { Stage } from '../display/stage.ts';
import type { AtlasFile } from '../load/atlas-format.ts';
import { loader } from '../load/loader.ts';
import { stubServer } from '../load/testing.ts';
import type { MovieFile, SkeletonFile } from './formats.ts';
import { FrameAnimation } from './frame-animation.ts';
import { MovieClip } from './movie-clip.ts';
import { Skeleton } from './skeleton.ts';
import { Timeline } from './timeline.ts';

/**
 * At scale 2 the 20 px of the first picture give an animation a width of 10. The second picture is
 * trimmed and has a larger full size, but the first one sets the width.
 */
const atlas: AtlasFile = {
  scale: 2,
  pages: [{ image: 'x/page.png', frames: { '1.png': [0, 0, 20, 20], '2.png': [20, 0, 10, 10, 4, 6, 40, 40] } }],
};
/**
 * `idle1` moves the body by 30 in 300 ms, so x is a tenth of the elapsed ms. `stand` has no tracks
 * and moves nothing.
 */
const cat: SkeletonFile = {
  parts: [
    { name: 'body', picture: '1.png', pivotX: 5, pivotY: 10 },
    { name: 'head', picture: '1.png', parent: 0, y: -10 },
  ],
  clips: [
    { name: 'stand', duration: 1000, tracks: [] },
    {
      name: 'idle1',
      duration: 300,
      tracks: [
        {
          part: 0,
          property: 'x',
          keys: [
            [0, 0],
            [300, 30],
          ],
        },
      ],
    },
  ],
};
/**
 * At 10 frames per second each film frame lasts 100 ms, and the last of the 25 has index 24.
 */
const film: MovieFile = {
  frameCount: 25,
  frameRate: 10,
  labels: { jump: 3 },
  parts: [{ name: 'a', picture: '1.png' }],
  tracks: [],
};
/**
 * In `x/bad.sk` the body is cut off, so the head moves to index 0 and its `parent: 0` points at
 * itself. `x/run.atlas` has a third picture, so that its count tells it from the other atlases.
 */
const files: Record<string, unknown> = {
  'x/cat.atlas': atlas,
  'x/cat.sk': cat,
  'x/film.swf': film,
  'x/post.sk': { parts: [{ name: 'post', picture: '1.png' }], clips: [{ name: 'sway', duration: 100, tracks: [] }] },
  'x/bad.sk': { ...cat, parts: cat.parts.slice(1) },
  'x/run.atlas': {
    ...atlas,
    pages: [{ image: 'x/page.png', frames: { ...atlas.pages[0]!.frames, '3.png': [0, 0, 9, 9] } }],
  },
};

// A skeleton's pictures are in the atlas beside it, so `post` and `bad` need one of their own
// name. `late` is an atlas that no earlier test has loaded.
for (const name of ['post', 'bad', 'late']) files[`x/${name}.atlas`] = atlas;

let heard: unknown[];
let error: MockInstance;
let stage: Stage;

beforeAll(async () => {
  const canvas = new OffscreenCanvas(40, 40);
  canvas.getContext('2d')!.fillRect(0, 0, 40, 40);
  files['x/page.png'] = await canvas.convertToBlob();
});
beforeEach(() => {
  heard = [];
  error = vi.spyOn(log, 'error').mockImplementation(() => {});
  stage = new Stage();
  stubServer(async url => {
    const file = files[url];
    // A path that is not in `files` gets a 404, which is how the tests make a file go missing.
    return new Response(file instanceof Blob ? file : JSON.stringify(file), { status: file ? 200 : 404 });
  });
});
afterEach(() => {
  vi.unstubAllGlobals();
  error.mockRestore();
  stage.destroy();
});

const frame = (ms: number) => clock.step(clock.now + ms);

test('a frame animation plays in real time and completes once, even if started before it has loaded', async () => {
  const ani = stage.addChild(new FrameAnimation());
  for (const event of ['complete', 'stopped']) ani.on(event, ani, () => heard.push(event));
  ani.interval = 100;
  ani.source = 'x/cat.atlas';
  // The pictures are not there yet, so this request is kept and runs from `onLoaded`.
  ani.play();
  await expect.poll(() => ani.isLoaded).toBe(true);
  expect([ani.count, ani.width, ani.index]).toEqual([2, 10, 0]);
  frame(110);
  expect([ani.index, heard]).toEqual([1, []]);
  frame(5000);
  expect(heard).toEqual(['complete', 'stopped']);
  ani.play(0, true);
  // 250 ms are 2.5 pictures, which wrap round the two to position 0.5, index 0. Playing back then
  // starts from 0.5 and ends at 0. The loop emitted nothing, so `heard` grows just by the second
  // pair of events.
  frame(250);
  expect(ani.index).toBe(0);
  ani.playBack();
  frame(5000);
  expect([ani.index, heard.length]).toEqual([0, 4]);
});

test('frame animations and movie clips with missing files still complete; skeletons do not', async () => {
  const lost: string[] = [];
  loader.on('error', lost, path => lost.push(path));
  const ani = stage.addChild(new FrameAnimation());
  const clip = stage.addChild(new MovieClip());
  const skeleton = stage.addChild(new Skeleton());
  ani.on('complete', ani, () => heard.push('ani'));
  skeleton.on('stopped', ani, () => heard.push('skeleton'));
  ani.source = 'x/none.atlas';
  ani.play();
  clip.load('x/none.swf');
  clip.playTo(0, 5, () => heard.push('film'));
  skeleton.load('x/none.sk', () => heard.push('loaded'));
  skeleton.play('idle1');
  await expect.poll(() => lost.sort()).toEqual(['x/none.atlas', 'x/none.json', 'x/none.sk', 'x/none.swf']);
  // Without pictures the end of a frame animation is put on the clock with a delay of 0, so it
  // takes a step to arrive.
  frame(1);
  frame(1);
  expect(heard.sort()).toEqual(['ani', 'film']);
  // The loader is shared by the tests, so this listener must not outlive its own.
  loader.removeAllListeners('error');
});

test('a new source continues the current run, unless play is called again', async () => {
  const ani = stage.addChild(new FrameAnimation());
  ani.on('complete', ani, () => heard.push('complete'));
  ani.interval = 100;
  ani.load('x/cat.atlas');
  await expect.poll(() => ani.isLoaded).toBe(true);
  ani.play(0, true);
  // Without another `play` the loop goes on over the new pictures: 250 ms reach position 2.5 of 3,
  // index 2.
  ani.load('x/run.atlas');
  await expect.poll(() => ani.count).toBe(3);
  frame(250);
  expect(ani.index).toBe(2);
  ani.play();
  ani.load('x/late.atlas');
  // This second `play` stops the run over the old pictures without its end events and waits for
  // the new ones. Hence the next 1000 ms emit nothing, although they would have finished three
  // pictures of 100 ms.
  ani.play();
  frame(1000);
  expect(heard).toEqual([]);
  await expect.poll(() => ani.count).toBe(2);
  frame(1000);
  expect(heard).toEqual(['complete']);
});

test('a skeleton that loads another file plays the clip that was requested last', async () => {
  const skeleton = stage.addChild(new Skeleton());
  skeleton.load('x/cat.sk');
  await expect.poll(() => skeleton.isLoaded).toBe(true);
  skeleton.play('idle1');
  skeleton.load('x/post.sk');
  // `sway` exists only in the new file and `idle1` only in the old one, so the request has to wait
  // for the file it was meant for.
  skeleton.play('sway', true);
  frame(1000);
  await expect.poll(() => skeleton.isLoaded).toBe(true);
  expect([skeleton.clipName, error.mock.calls]).toEqual(['sway', []]);
});

test('a skeleton plays nothing by itself, and a pending request runs after the load handler', async () => {
  const skeleton = stage.addChild(new Skeleton());
  skeleton.on('stopped', skeleton, () => heard.push('stopped'));
  skeleton.load('x/cat.sk', () => heard.push(`loaded ${skeleton.clipName}`));
  skeleton.play('stand', true);
  // The later request replaces the waiting one. The load handler still sees an empty clip name,
  // because the request runs after it.
  skeleton.play('idle1');
  await expect.poll(() => skeleton.isLoaded).toBe(true);
  expect([heard, skeleton.clipName]).toEqual([['loaded '], 'idle1']);
  const { x } = skeleton.contentBounds();
  frame(150);
  // Half of the 300 ms clip moves the body half of 30. The next 200 ms pass its end, while the
  // looping `stand` never emits 'stopped'.
  expect(skeleton.contentBounds().x - x).toBe(15);
  frame(200);
  expect(heard).toEqual(['loaded ', 'stopped']);
  skeleton.play('stand', true);
  frame(5000);
  expect(heard).toHaveLength(2);
});

test('a broken skeleton file is logged by name and breaks nothing else', async () => {
  const skeleton = stage.addChild(new Skeleton());
  skeleton.load('x/bad.sk');
  await expect.poll(() => error.mock.calls).toEqual([['x/bad.sk is broken', expect.any(Error)]]);
  skeleton.play('stand');
  expect(skeleton.isLoaded).toBe(false);
});

test('a movie clip emits labels, loops a range, and leaves the loop for playTo', async () => {
  const clip = stage.addChild(new MovieClip());
  clip.on('label', clip, label => heard.push(label));
  clip.load('x/film.swf', 'x/cat.atlas');
  clip.setupLoop(5, 10);
  await expect.poll(() => clip.isLoaded).toBe(true);
  // Twelve steps of one film frame: five reach frame 5, passing the label at 3, five more wrap
  // from 10 back to 5, and two lead to 7. The loop does not pass the label again.
  for (let i = 0; i < 12; i++) frame(100);
  expect([heard, clip.index]).toEqual([['jump'], 7]);
  clip.playTo(20, 24, () => heard.push('done'));
  frame(10_000);
  expect([heard, clip.index]).toEqual([['jump', 'done'], 24]);
});

test('a timeline can be set to a frame, and reversed half-way while it plays', () => {
  const box = { x: 0, text: '', visible: true };
  const keys = [
    { target: box, property: 'x', keys: { 0: 0, 10: [100, 'linear'], 20: 300 } },
    { target: box, property: 'text', keys: { 0: 'start', 10: 'middle' } },
    { target: box, property: 'visible', keys: { 0: true, 20: false } },
  ];
  const timeline = new Timeline(stage, keys, 10);
  timeline.on('complete', heard, () => heard.push('complete'));
  timeline.index = 0;
  // Setting the same index again must write the values anew, so the text changed from outside
  // returns to 'start'.
  box.text = 'changed';
  timeline.index = 0;
  expect(box).toEqual({ x: 0, text: 'start', visible: true });
  // Halfway between the keys at 10 and 20 a number is interpolated, from 100 and 300 to 200. Text
  // and booleans hold their value until the next key.
  timeline.index = 15;
  expect(box).toEqual({ x: 200, text: 'middle', visible: true });
  timeline.play();
  frame(500);
  expect(box.x).toBe(50);
  // Reversing at frame 5 is not an end, so nothing is emitted. 250 ms take it back 2.5 frames, to
  // x = 25.
  timeline.playBack();
  frame(250);
  expect([box.x, heard]).toEqual([25, []]);
  frame(1000);
  expect([box.x, heard]).toEqual([0, ['complete']]);
  timeline.play();
  frame(60_000);
  // Keys from 0 to 20 make 21 frames.
  expect([box, timeline.count, heard.length]).toEqual([{ x: 300, text: 'middle', visible: false }, 21, 2]);
});

test('hidden loops leave the clock, and are where they should be when shown again', async () => {
  const holder = stage.addChild(new Node());
  const box = { x: 0 };
  // Three frames at 10 per second move the box by 30 in 300 ms, the same pace as `idle1`, so both
  // places should agree throughout.
  new Timeline(holder, [{ target: box, property: 'x', keys: { 0: 0, 3: 30 } }], 10).play(0, true);
  const skeleton = holder.addChild(new Skeleton());
  await new Promise(loaded => skeleton.load('x/cat.sk', loaded));
  const restX = skeleton.contentBounds().x;
  skeleton.play('idle1', true);
  const places = () => [box.x, skeleton.contentBounds().x - restX].map(Math.round);

  holder.visible = false;
  frame(100);
  // While hidden, nothing is written to the box and no work is left on the clock.
  expect([places(), clock.count]).toEqual([[0, 0], 0]);
  frame(400);
  holder.visible = true;
  // The hidden time counts: 500 ms in loops of 300 ms leave 200 ms, which is x = 20 as soon as the
  // holder is visible, without another step.
  expect(places()).toEqual([20, 20]);
  frame(50);
  expect(places()).toEqual([25, 25]);
});
