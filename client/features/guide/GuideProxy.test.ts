// The order of the modules, against the real server and without screens.
import { expect, test, vi } from 'vitest';
import { DungeonType } from '../../../common/enums/battle.ts';
import { seen, settled } from '../../../tests/game.ts';
import { useSignedInGame } from '../../../tests/signed-in-game.ts';
import { GameData } from '../../app/GameData.ts';
import { GuideProxy } from './GuideProxy.ts';

const server = useSignedInGame('pupil1');
const FIRST_SITTING = [200, 201, 203, 202, 115, 116, 117, 113, 108, 101, 102, 105, 107, 112, 130, 100, 109, 132];

function signInWith(progress: readonly number[] | string, { name = '汤圆', lv = 3, checkpoint = 3 } = {}) {
  Object.assign(GameData.UserProxy.userInfo, { name, lv });
  passCheckpoint(checkpoint);
  const guide = new GuideProxy();
  guide.initGuide(typeof progress === 'string' ? progress : JSON.stringify(progress));
  guide.initFirst();
  return guide;
}

function passCheckpoint(checkpoint: number): void {
  vi.spyOn(GameData.DungeonProxy.status.get(DungeonType.NORMAL)!, 'curLv', 'get').mockReturnValue(checkpoint + 1);
}

test.each(['', '{"a":1}', '[200,"x"]'])('the progress %j counts as empty, so the story comes', text => {
  expect(signInWith(text).guideData).toEqual([200]);
});

test('the first screen waits for the progress when the sign-in completes before it', () => {
  const guide = new GuideProxy();
  guide.initFirst();
  expect(seen.open.size).toBe(0);
  guide.initGuide('[200]');
  expect([...seen.open.keys()]).toEqual(['MainView']);
});

test.each([
  ['', 203, true],
  ['汤圆', 115, false],
])('with the name %j the dialogue leads on to module %i', (name, module, isAsked) => {
  const guide = signInWith([200], { name });
  guide.startGuide();
  expect([guide.currGuideModule?.ID, seen.open.has('CreateRoleView')]).toEqual([module, isAsked]);
});

test('progress is saved at the save step only, and the last module entered does not count as finished', async () => {
  const guide = signInWith(FIRST_SITTING.slice(0, FIRST_SITTING.indexOf(100)));
  // There is no overlay here to start the module.
  guide.currGuideModule!.hasStart = true;
  await settled();
  await server().forgetTraffic();
  const saves = async () => {
    await settled();
    const sent = await server().traffic('c2s_update_novice_guide_status_request');
    return sent.length;
  };
  guide.completeCurrGuide();
  expect(await saves()).toBe(0);
  guide.completeCurrGuide();
  expect([await saves(), guide.hasFinishGuide(100)]).toEqual([1, false]);
  guide.completeCurrGuide();
  expect([await saves(), guide.hasFinishGuide(100)]).toEqual([1, true]);
});

test.each([
  [3, 3, undefined],
  [9, 4, 137],
  [9, 5, 110],
  [9, 10, 127],
])('at level %i after checkpoint %i the next module is %s', (lv, checkpoint, module) => {
  expect(signInWith(FIRST_SITTING, { lv, checkpoint }).currGuideModule?.ID).toBe(module);
});

test('a module whose checkpoint is passed while it waits does not hold up the later ones', () => {
  const guide = signInWith(FIRST_SITTING, { lv: 9, checkpoint: 4 });
  passCheckpoint(5);
  guide.startNormalGuide();
  expect(guide.currGuideModule?.ID).toBe(110);
});

test('nothing opens after the return to the sign-in screen', () => {
  const guide = signInWith([200, 201], { name: '' });
  guide.leave();
  guide.startGuide();
  expect(seen.open.has('CreateRoleView')).toBe(false);
});
