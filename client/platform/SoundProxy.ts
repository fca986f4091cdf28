import { GameData } from '../app/GameData.ts';
import { LocalKey } from '../app/LocalKey.ts';
import type { Callback } from '../engine/core/handler.ts';
import { sound } from '../engine/platform/sound.ts';
import { BaseProxy } from '../facade/facade.ts';
import { ResManifest } from '../ui/res/manifest.ts';
import { type ScreenName, UIManager } from '../ui/UIManager.ts';

/** The screens that have their own music. The first open one in this list wins. */
const scenes: readonly (readonly [screen: ScreenName, music: string])[] = [
  ['DreamLandView', ResManifest.dreamLandBgMusic],
  ['PlanetAdventureView', ResManifest.planetadventureBgMusic],
  ['WorldBossView', ResManifest.worldbossBgMusic],
  ['AdventureView', ResManifest.adventureBgSound],
];

/** Sound effects are named by their mp3 files. The phone apps play the ogg twin. */
const effectFile = (url: string) => (globalThis.nativeShell ? url.replace(/\/mp3\/(.+)\.mp3$/, '/ogg/$1.ogg') : url);

/** Plays all music and sounds, so that the player's two switches apply everywhere. */
export class SoundProxy extends BaseProxy {
  static override readonly NAME = 'SoundProxy';
  isMusicOpen = true;
  isSoundOpen = true;
  /** The track that is playing, or that would be if music were on. */
  private currMusic = '';

  override onRegister(): void {
    this.isMusicOpen = GameData.LocalProxy.get(LocalKey.MUSIC_OPEN, true)!;
    this.isSoundOpen = GameData.LocalProxy.get(LocalKey.SOUND_OPEN, true)!;
  }

  playMusic(url: string, loops?: number, complete?: Callback | null, startTime?: number): void {
    if (!url || url === this.currMusic) return;
    this.currMusic = url;
    if (this.isMusicOpen) sound.playMusic(url, loops, complete, startTime);
  }

  stopMusic(): void {
    this.currMusic = '';
    sound.stopMusic();
  }

  /** Plays the current scene's music. Call it after a scene change; an unchanged track keeps playing. */
  refreshPrimaryMusic(): void {
    // Before the first sign-in there are no scenes.
    if (!GameData.SystemProxy) return;
    const { battleBgSound, mainBgSound } = ResManifest;
    const scene = scenes.find(([screen]) => UIManager.has(screen));
    this.playMusic(GameData.BattleFieldProxy.hasBattle ? battleBgSound : (scene?.[1] ?? mainBgSound));
  }

  playClickSound(): void {
    this.playSound(ResManifest.clickSound);
  }

  playSound(url: string, loops?: number, complete?: Callback | null, startTime?: number): void {
    if (url && this.isSoundOpen) sound.playSound(effectFile(url), loops, complete, startTime);
  }

  /** The files to load ahead so that these sounds start at once. While sounds are off, none. */
  filesOf(urls: readonly string[]): string[] {
    return this.isSoundOpen ? urls.filter(Boolean).map(effectFile) : [];
  }

  /** Switches music and sounds on or off. `noLocalStorage` only mutes or unmutes, and keeps the player's settings. */
  toggleSound(musicOpen: boolean | null, soundOpen: boolean | null, noLocalStorage = false): void {
    if (!noLocalStorage) {
      this.isMusicOpen = musicOpen ?? this.isMusicOpen;
      this.isSoundOpen = soundOpen ?? this.isSoundOpen;
      GameData.LocalProxy.setKVObj({
        [LocalKey.MUSIC_OPEN]: this.isMusicOpen,
        [LocalKey.SOUND_OPEN]: this.isSoundOpen,
      });
    }
    if (musicOpen === false) sound.stopMusic();
    else if (musicOpen && this.isMusicOpen && this.currMusic) sound.playMusic(this.currMusic);
    if (soundOpen === false) sound.stopAllSounds();
  }

  /** Silences music and sounds without stopping them, whatever the player's settings are. */
  setMute(musicMuted: boolean, soundMuted: boolean): void {
    sound.musicMuted = musicMuted;
    sound.soundMuted = soundMuted;
  }
}

declare module '../app/GameData.ts' {
  interface Proxies {
    SoundProxy: SoundProxy;
  }
}
