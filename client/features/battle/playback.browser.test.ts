// Plays records on the real battle screen, without pictures, and compares what is shown with what they say.
import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { castType, HitType } from '../../../common/enums/battle.ts';
import type { battle_action } from '../../../common/messages.ts';
import { EffectType } from '../../../common/tables/battle.ts';
import { checkedTables } from '../../../content/check.ts';
import { action, attack, buffChange, castOf, FULL_HP, recordOf } from '../../../tests/battle-records.ts';
import { GameData } from '../../app/GameData.ts';
import { FrameAnimation } from '../../engine/anim/frame-animation.ts';
import { Skeleton } from '../../engine/anim/skeleton.ts';
import { Rectangle } from '../../engine/core/geometry.ts';
import type { Node } from '../../engine/display/node.ts';
import { Image } from '../../engine/widgets/image.ts';
import { frames } from '../../engine/widgets/testing.ts';
import type { Command } from '../../facade/facade.ts';
import { features } from '../../features.ts';
import { getEffectSound } from '../../model/battle-templates.ts';
import { startProgram } from '../../startup/start-up.ts';
import { BattleBuffEffect } from '../../ui/battle/animation-effects.ts';
import { BattleManager } from '../../ui/battle/BattleManager.ts';
import { ShoutView } from '../../ui/battle/shouts.ts';
import { BattleDamageEffect } from '../../ui/battle/text-effects.ts';
import { SKELETON_SCALE } from '../../ui/common/AdventureHeroView.ts';
import { advanceTime, startTestScreens } from '../../ui/testing.ts';
import { UIManager } from '../../ui/UIManager.ts';
import type { BattleFieldView } from './BattleFieldView.ts';

const LEFT_HOOK = 801013;
/** Many times what a step of a fight takes. */
const MOST_FRAMES = 2000;
const [ATTACK_UP, GREATER_ATTACK_UP, POISON, STUN] = [1001, 1002, 2006, 2007];

const showOutcome = vi.spyOn(BattleManager.prototype as unknown as { showOutcome(): void }, 'showOutcome');

const replay = () => GameData.BattleFieldProxy;
const screen = () => GameData.facade.retrieveMediator('BattleFieldViewMediator')!.viewComponent as BattleFieldView;
const actor = (pos: number) => screen().battleStage.heroViewDic.get(pos)!;
const buffsOn = (pos: number) =>
  actor(pos).children.flatMap(child => (child instanceof BattleBuffEffect ? child.buffID : []));
const shouting = () =>
  [...screen().battleStage.heroViewDic].flatMap(([pos, { children }]) =>
    children.some(child => child instanceof ShoutView) ? pos : [],
  );

function describeText(text: Node): string {
  const word = text.children.find(child => child instanceof Image)!.skin.replace(/.*\/|\.png/g, '');
  return word || !(text instanceof BattleDamageEffect) ? word : `${text.lab_effect.text} ${text.lab_effect.font}`;
}
const texts = () => UIManager.battleTextLayer.children.map(describeText);
/** The animations that have begun to play on the effect layer. */
const blows = () =>
  UIManager.battleSkillEffectLayer.children
    .filter(({ alpha }) => alpha === 1)
    .map(({ children }) => `${children.find(child => child instanceof FrameAnimation)!.source}`);

async function play(...actions: battle_action[]): Promise<void> {
  // The idle steps at the end keep the result popup away.
  GameData.facade.sendNotification('s2c_battle_notify', recordOf([...actions, ...Array(30).fill(action({}))]));
  while (!replay().inBattle) await advanceTime(50);
}

/** Runs frames until something has happened. They are counted, since no time limit can end a page that is busy. */
function runUntil(hasHappened: () => boolean, beforeEachFrame = () => {}): void {
  for (let left = MOST_FRAMES; !hasHappened(); left--) {
    if (!left) throw new Error(`not within ${MOST_FRAMES} frames: ${hasHappened}`);
    beforeEachFrame();
    frames();
  }
}

/** Runs until the next step's outcome has been shown. */
function step(): void {
  showOutcome.mockClear();
  runUntil(() => showOutcome.mock.calls.length > 0);
}

beforeAll(() => {
  startTestScreens();
  startProgram(features);
  Object.assign(GameData.SoundProxy, { playMusic() {}, playSound() {} });
  vi.spyOn(GameData.SDKProxy, 'statEventTracking').mockImplementation(() => {});
  GameData.tables = checkedTables().tables;
  for (const Model of features.flatMap(({ proxies = [] }) => proxies)) GameData.registerProxy(new Model());
  for (const [name, command] of features.flatMap(({ commands = {} }) => Object.entries(commands))) {
    GameData.facade.registerCommand(name, command as Command<string>);
  }
});

afterEach(() => {
  replay().endBattle(true);
  expect(UIManager.battleTextLayer.numChildren + UIManager.battleSkillEffectLayer.numChildren).toBe(0);
});

test('each kind of hit shows its own number or word, and the bars follow the record', async () => {
  const tick = (hit: object) => action({ damage: [{ dst_pos: 3, damage: 350, hp_remain: 3000, ...hit }] });
  const counter = attack(7, 1, { hit_type: HitType.IMMUNE });
  const cases: [battle_action, string][] = [
    [attack(1, 7, { hp_remain: 6000 }), '-1234 kouxue-export'],
    [attack(1, 9, { hit_type: HitType.CRITICAL }), '-1234 baoji-export'],
    [attack(1, 10, { hit_type: HitType.DODGE }), 'shanbi'],
    [{ ...counter, cast: { ...counter.cast!, extra: castType.Respond } }, 'mianyi'],
    [tick({ skill_id: POISON }), '-350 zhongdu-export'],
    [tick({ is_cure: true, dst_pos: 4 }), '+350 huixue-export'],
  ];
  await play(...cases.map(([each]) => each));
  for (const [, shown] of cases) {
    step();
    expect(texts().at(-1)).toBe(shown);
    if (shown === 'mianyi') expect(texts()).toContain('fanji');
  }
  const bars = [7, 3].map(pos => actor(pos).box_mark.progress_hp).map(({ value, bar }) => [value, bar.skin]);
  expect(bars).toEqual([
    [2 / 3, 'res/common/bg/xuetiao-1.png'],
    [1 / 3, 'res/common/bg/xuetiao-2.png'],
  ]);
  expect([actor(1).currAnger, screen().box_battle.lab_time.text]).toEqual([30, '6/20']);
});

test.each([
  ['a normal attack', 800001],
  ['a skill at close quarters', 801001],
  ['a thrown skill', 801005],
  ['a sweep over a line', 801003],
  ['a skill on a whole side', 801011],
])('%s strikes before it hurts, at both speeds', async (_, id) => {
  const skill = GameData.tables.skill.skills.get(id)!;
  for (const speed of [2, 1]) {
    replay().battleFrameTimeScale = speed;
    await play(castOf(skill, 1));
    const played = new Set<string>();
    const isHurt = () => actor(7).currHP < FULL_HP;
    runUntil(isHurt, () => {
      expect(texts()).not.toContain('-3456 kouxue-export');
      for (const blow of blows()) played.add(blow);
    });
    expect(texts()).toContain('-3456 kouxue-export');
    expect([...played].join()).toContain(`${skill.effects[0]!.effectid}`);
    expect(blows().join()).not.toContain('missile');
    expect(replay().battleHeroRoundActionIndex).toBe(0);
    replay().endBattle(true);
  }
  replay().battleFrameTimeScale = 2;
});

test('a skill is heard when it winds up, when it strikes and when it hurts', async () => {
  const heard: [sound: string, time: number][] = [];
  const playSound = vi.spyOn(GameData.SoundProxy, 'playSound').mockImplementation(url => {
    if (url) heard.push([url.replace(/.*\//, ''), replay().frameTimer]);
  });
  await play(castOf(GameData.tables.skill.skills.get(LEFT_HOOK)!, 1));
  step();
  playSound.mockRestore();
  const start = heard[0]![1];
  expect(heard.map(([name, time]) => [name, Math.round((time - start) / 50) * 50])).toEqual([
    ['effect_24.mp3', 0],
    ['effect_19.mp3', 250],
    ['effect_40.mp3', 350],
  ]);
});

test('every skill that hurts has a sound for its blow or its hit', () => {
  const silent = [...GameData.tables.skill.skills.values()].filter(({ effects }) =>
    effects.some(
      ({ effect_type, effectid, hitid }) =>
        effect_type === EffectType.Damage && !getEffectSound(effectid) && !getEffectSound(hitid),
    ),
  );
  expect(silent).toEqual([]);
});

test('numbers on one fighter come one after the other, and none is left for the next fight', async () => {
  const hit = attack(1, 7).damage[0]!;
  const three = action({ damage: [hit, { ...hit, hit_type: HitType.CRITICAL }, hit] });
  await play(three);
  step();
  const start = replay().frameTimer;
  runUntil(() => texts().length > 1);
  expect(replay().frameTimer - start).toBeCloseTo(600, -2);
  replay().endBattle(true);

  await play(attack(1, 7));
  step();
  expect(texts()).toHaveLength(1);
});

test('a number pushes the one before it up, at both speeds', async () => {
  const hit = attack(1, 7).damage[0]!;
  for (const speed of [2, 1]) {
    replay().battleFrameTimeScale = speed;
    await play(action({ damage: [hit, hit, hit] }));
    runUntil(() => texts().length > 1);
    frames(10);
    const [first, second] = UIManager.battleTextLayer.children as BattleDamageEffect[];
    expect(second!.y - first!.y).toBeGreaterThan(0.9 * second!.lab_effect.height);
    replay().endBattle(true);
  }
  replay().battleFrameTimeScale = 2;
});

test('numbers that come at once on one fighter move apart', async () => {
  const hit = attack(1, 7).damage[0]!;
  // The pause lets three more be due, while the first number still shows.
  await play(attack(1, 7), buffChange(ATTACK_UP, [1]), action({ damage: [hit, hit, hit] }));
  runUntil(() => texts().length > 1);
  expect(texts()).toHaveLength(4);
  frames(20);
  const numbers = (UIManager.battleTextLayer.children as BattleDamageEffect[]).slice(-3);
  const heights = numbers.map(({ y }) => y).sort((a, b) => a - b);
  const gaps = [heights[1]! - heights[0]!, heights[2]! - heights[1]!];
  expect(Math.min(...gaps)).toBeGreaterThan(0.9 * numbers[0]!.lab_effect.height);
});

test('a fight whose screen is closed midway shows nothing more', async () => {
  await play(attack(1, 7));
  runUntil(() => blows().length > 0);
  UIManager.shutdown('BattleFieldView');
  step();
  expect([blows(), texts()]).toEqual([[], []]);
});

test('a cat under a tall hat takes 200 ms to change between the sizes of its skeleton and its portrait', async () => {
  const measure = vi.spyOn(Skeleton.prototype, 'contentBounds').mockReturnValue(new Rectangle(0, -400, 200, 400));
  await play(attack(3, 7));
  measure.mockRestore();
  const skeleton = actor(1).box_hero.children.find(child => child instanceof Skeleton)!;
  const look = () => [skeleton.visible, Math.round((100 * skeleton.scaleX) / SKELETON_SCALE)];
  const between = [true, expect.closeTo(88, -1)];
  frames(4);
  expect(look()).toEqual(between);
  frames(12);
  expect(look()).toEqual([false, 76]);
  replay().skipToEnd();
  expect(look()).toEqual([true, 76]);
  frames(6);
  expect(look()).toEqual(between);
  frames(7);
  expect(look()).toEqual([true, 100]);
});

test('a caster dashes to its last target and back', async () => {
  const slash = castOf(GameData.tables.skill.skills.get(801001)!, 1);
  await play({ ...slash, cast: { ...slash.cast!, dst_pos: [7, 9] } });
  runUntil(() => texts().length > 0);
  expect(texts()).toEqual(['801001']);
  step();
  expect([actor(1).x, actor(1).y]).toEqual([370, 500]);
  step();
  expect([actor(1).x, actor(1).y]).toEqual([250, 320]);
});

test('no buff picture outlasts its buff, its bearer or the fight, and a revived enemy has the anger of its line', async () => {
  await play(
    buffChange(ATTACK_UP, [1, 7]),
    buffChange(POISON, [1, 7]),
    buffChange(GREATER_ATTACK_UP, [1]),
    buffChange(POISON, [1], true),
    action({ ...attack(3, 7, { hp_remain: 0 }), anger: [{ dst_pos: 7, cur_anger: 40 }] }),
    action({ damage: [{ dst_pos: 7, is_cure: true, damage: 90, hp_remain: 90 }] }),
  );
  for (let i = 0; i < 4; i++) step();
  expect([buffsOn(1), buffsOn(7)]).toEqual([[GREATER_ATTACK_UP], [ATTACK_UP, POISON]]);
  step();
  expect([actor(7).isDead(), buffsOn(7)]).toEqual([true, []]);
  step();
  expect([actor(7).isDead(), actor(7).currAnger, texts().includes('chonsheng')]).toEqual([false, 20, true]);
  replay().skipToEnd();
  expect([buffsOn(1), texts().includes('chonsheng')]).toEqual([[], true]);
});

test('two heroes shout at most, monsters and the stunned never, and nobody twice in a row', async () => {
  vi.spyOn(Math, 'random').mockReturnValue(0);
  await play(...[7, 1, 3, 4].map(pos => attack(pos, 9)), buffChange(STUN, [1]), attack(1, 9), attack(5, 9));
  const seen = Array.from({ length: 7 }, () => {
    step();
    return shouting();
  });
  expect(seen).toEqual([[], [1], [1, 3], [1, 3], [3], [3], [3, 5]]);
  replay().endBattle(true);

  await play(...Array(12).fill(attack(1, 9)));
  for (let i = 0; i < 12; i++) step();
  expect(shouting()).toEqual([]);
  vi.mocked(Math.random).mockRestore();
});
