// The order of the modules, against the real server and without screens.
import { expect, test, vi } from 'vitest';
import { DungeonType } from '../../../common/enums/battle.ts';
import { GuideId, guideSteps } from '../../../common/enums/guide.ts';
import { seen, settled } from '../../../tests/game.ts';
import { useSignedInGame } from '../../../tests/signed-in-game.ts';
import { GameData } from '../../app/GameData.ts';
import { PrimarySystemView } from '../../app/scenes.ts';
import { GuideProxy } from './GuideProxy.ts';

const server = useSignedInGame('pupil1');
/**
 * The ids in the order in which `GuideId` declares them. The tests cut the start off this list to
 * serve as a player's progress.
 */
const MODULES = Object.values(GuideId);
const FIRST_SITTING = MODULES.slice(0, MODULES.indexOf(GuideId.Friends) + 1);

/**
 * Builds a fresh proxy as a sign-in would, at home and with the given progress. Name, level and
 * checkpoint are set first, because the choice of the next module depends on them. A string is
 * passed on as it is, so that malformed progress can be tried.
 */
function signInWith(progress: readonly number[] | string, { name = '汤圆', lv = 3, checkpoint = 3 } = {}) {
  Object.assign(GameData.UserProxy.userInfo, { name, lv });
  passCheckpoint(checkpoint);
  goTo('HomeView');
  const guide = new GuideProxy();
  guide.initGuide(typeof progress === 'string' ? progress : JSON.stringify(progress));
  guide.initFirst();
  return guide;
}

function goTo(scene: keyof typeof PrimarySystemView): void {
  GameData.SystemProxy.currPrimarySystemView = PrimarySystemView[scene];
}

function passCheckpoint(checkpoint: number): void {
  // The highest checkpoint passed is `curLv` less one, so passing checkpoint 4 means a `curLv` of
  // 5.
  vi.spyOn(GameData.DungeonProxy.status.get(DungeonType.NORMAL)!, 'curLv', 'get').mockReturnValue(checkpoint + 1);
}

// Covers an empty text, an object in place of a list, and a list with an entry that is not a
// number. The story's id appears in the result because entering a module already adds it to the
// progress.
test.each(['', '{"a":1}', '[200,"x"]'])('the progress %j counts as empty, so the story comes', text => {
  expect(signInWith(text).guideData).toEqual([GuideId.Story]);
});

test('the first screen waits for the progress when the sign-in completes before it', () => {
  const guide = new GuideProxy();
  guide.initFirst();
  // Until the progress is known, no screen may open.
  expect(seen.open.size).toBe(0);
  guide.initGuide(`[${GuideId.Story}]`);
  expect([...seen.open.keys()]).toEqual(['MainView']);
});

test.each([
  ['', 'Naming', true],
  ['汤圆', 'FirstFight', false],
])('with the name %j the dialogue leads on to the module %s', (name, module, isAsked) => {
  const guide = signInWith([GuideId.Story], { name });
  guide.startGuide();
  expect([guide.currGuideModule?.name, seen.open.has('CreateRoleView')]).toEqual([module, isAsked]);
});

test('progress is saved at the save step only, and the last module entered does not count as finished', async () => {
  // The progress ends just before `Work`, which makes that the current module.
  const guide = signInWith(FIRST_SITTING.slice(0, FIRST_SITTING.indexOf(GuideId.Work)));
  // There is no overlay here to start the module.
  guide.currGuideModule!.hasStart = true;
  // `isLeft` can hold only at home. Away from there, the lesson is not taken for abandoned once
  // its save step is done.
  goTo('WorkView');
  await settled();
  // Drops the messages of the sign-in, so that only saves made from here on are counted.
  await server().forgetTraffic();
  const saves = async () => {
    await settled();
    const sent = await server().traffic('c2s_update_novice_guide_status_request');
    return sent.length;
  };
  const complete = (steps: number) => {
    for (let step = 0; step < steps; step++) guide.completeCurrGuide();
  };
  // The index from 0 equals the number of steps before the save step. Completing that many makes
  // it the current step without completing it.
  const saveStep = guideSteps.Work.indexOf('work.collect');
  complete(saveStep);
  expect(await saves()).toBe(0);
  guide.completeCurrGuide();
  // The save has gone out and the module's id is in the progress, but steps remain, so it does not
  // count as finished.
  expect([await saves(), guide.hasFinishGuide(GuideId.Work)]).toEqual([1, false]);
  // Completes what is left. With a save step at index 3 of 6 steps, that would be 6 - 3 - 1 = 2.
  complete(guideSteps.Work.length - saveStep - 1);
  expect([await saves(), guide.hasFinishGuide(GuideId.Work)]).toEqual([1, true]);
});

// A module with a checkpoint runs only while exactly that one is the highest passed, so at the
// same level 9 the checkpoints 4, 5 and 10 lead to different modules. In the first row nothing
// qualifies, and no lesson is due.
test.each([
  [3, 3, undefined],
  [9, 4, 'StarBox'],
  [9, 5, 'Recruiting'],
  [9, 10, 'FirstEliteFight'],
])('at level %i after checkpoint %i the next module is %s', (lv, checkpoint, module) => {
  const guide = signInWith(FIRST_SITTING, { lv, checkpoint });
  expect([guide.currGuideModule?.name, guide.isLessonDue]).toEqual([module, !!module]);
});

test('a module whose checkpoint is passed while it waits does not hold up the later ones', () => {
  const guide = signInWith(FIRST_SITTING, { lv: 9, checkpoint: 4 });
  // `StarBox` is waiting at checkpoint 4. With 5 passed it is outgrown and can never meet its
  // condition again, so it has to be skipped.
  passCheckpoint(5);
  guide.startNormalGuide();
  expect(guide.currGuideModule?.name).toBe('Recruiting');
});

test('a player who goes home before the last steps have led there goes on with the next module', () => {
  const guide = signInWith(MODULES.slice(0, MODULES.indexOf(GuideId.ThirdFight)));
  guide.currGuideModule!.hasStart = true;
  goTo('DungeonView');
  // Completes every step but the last, which would only lead the player home.
  for (const _ of guideSteps.ThirdFight.slice(0, -1)) guide.completeCurrGuide();
  expect(guide.currSubModule!.name).toBe('chapter.goHome');
  // Now `isLeft` holds: a storing step is done, the player is at home, and no control is bound to
  // the current step. The lesson is given up in favour of the next.
  goTo('HomeView');
  guide.startNormalGuide();
  expect(guide.currGuideModule!.name).toBe('HeroLevels');
});

test('nothing opens after the return to the sign-in screen', () => {
  const guide = signInWith([GuideId.Story, GuideId.Greeting], { name: '' });
  // With an empty name, `startGuide` would otherwise go on to the naming and open
  // `CreateRoleView`.
  guide.leave();
  guide.startGuide();
  expect(seen.open.has('CreateRoleView')).toBe(false);
});
