import { expect, test, vi } from 'vitest';
import { seen, useNoScreens } from '../../tests/game.ts';
import { GameData } from '../app/GameData.ts';
import { sound } from '../engine/platform/sound.ts';
import { ResManifest } from '../ui/res/manifest.ts';
import { LocalProxy } from './LocalProxy.ts';
import { SoundProxy } from './SoundProxy.ts';

test('each scene plays its own music while music is switched on', () => {
  const played: string[] = [];
  vi.spyOn(sound, 'playMusic').mockImplementation(url => void played.push(url));
  const { mainBgSound, worldbossBgMusic, battleBgSound } = ResManifest;
  useNoScreens();
  const battle = { hasBattle: false };
  Object.assign(GameData, { SystemProxy: {}, BattleFieldProxy: battle });
  for (const Service of [LocalProxy, SoundProxy]) GameData.registerProxy(new Service());
  const { SoundProxy: player } = GameData;
  const next = (act: () => void) => {
    act();
    return played.splice(0);
  };
  const refresh = () => player.refreshPrimaryMusic();

  expect(next(refresh)).toEqual([mainBgSound]);
  expect(next(refresh)).toEqual([]);
  player.toggleSound(false, null);
  seen.open.set('WorldBossView', {});
  expect(next(refresh)).toEqual([]);
  // Returning from the background does not restart music that the player has switched off.
  expect(next(() => player.toggleSound(true, true, true))).toEqual([]);
  expect(next(() => player.toggleSound(true, null))).toEqual([worldbossBgMusic]);
  battle.hasBattle = true;
  expect(next(refresh)).toEqual([battleBgSound]);
  player.stopMusic();
  expect(next(refresh)).toEqual([battleBgSound]);
});

test('a phone app plays the ogg twin of a sound effect', () => {
  const playSound = vi.spyOn(sound, 'playSound').mockImplementation(() => {});
  useNoScreens();
  for (const Service of [LocalProxy, SoundProxy]) GameData.registerProxy(new Service());
  for (const shell of [{}, undefined]) {
    vi.stubGlobal('nativeShell', shell);
    GameData.SoundProxy.playClickSound();
  }
  expect(playSound.mock.calls.map(([url]) => url)).toEqual(['res/sound/ogg/click.ogg', 'res/sound/mp3/click.mp3']);
});
