// One music track and any number of effects, through Web Audio.
import { type Callback, call } from '../core/handler.ts';
import { fetchFile } from '../load/fetch-file.ts';
import { loader } from '../load/loader.ts';

const COMPRESSION = { threshold: -6, knee: 6, ratio: 20, attack: 0.002, release: 0.2 };
/** The compressor raises every sound by 2.4 dB, to make up for the lower peaks. This takes it back. */
const COMPRESSOR_GAIN = 0.76;

/** The last node before the speaker. It lowers loud sounds that fall together, which would crackle above full level. */
export function createOutput(context: BaseAudioContext): AudioNode {
  const compressor = new DynamicsCompressorNode(context, COMPRESSION);
  compressor.connect(new GainNode(context, { gain: COMPRESSOR_GAIN })).connect(context.destination);
  return compressor;
}

let context: AudioContext | undefined;
let output: AudioNode;
/** Resumes the audio context. Browsers suspend it until the first touch, and sometimes in the background. */
const wake = () => {
  if (context?.state !== 'running') void context?.resume();
};

function audio(): AudioContext {
  if (!context) {
    context = new AudioContext();
    output = createOutput(context);
    // For touch input, browsers count only `pointerup` as a user gesture.
    for (const touch of ['pointerdown', 'pointerup', 'keydown']) addEventListener(touch, wake, { capture: true });
  }
  return context;
}

loader.define<AudioBuffer>('sound', {
  extensions: ['mp3', 'ogg', 'wav'],
  load: async path => audio().decodeAudioData(await fetchFile(path, 'arraybuffer')),
});

/** A group of sounds that are muted and stopped together. */
class Channel {
  private out: GainNode | undefined;
  private muted = false;
  private readonly playing = new Set<{ source?: AudioBufferSourceNode }>();

  get isMuted(): boolean {
    return this.muted;
  }
  set isMuted(value: boolean) {
    this.muted = value;
    if (this.out) this.out.gain.value = value ? 0 : 1;
  }

  /** Plays a sound `loops` times, 0 for ever. `done` runs at its end or if it is missing, but not after `stop`. */
  async play(url: string, loops: number, done?: Callback | null, startTime = 0): Promise<void> {
    const sound: { source?: AudioBufferSourceNode } = {};
    this.playing.add(sound);
    const buffer = await loader.file<AudioBuffer>(url, 'sound');
    if (!this.playing.has(sound)) return;
    if (!buffer) {
      this.playing.delete(sound);
      call(done);
      return;
    }
    const source = audio().createBufferSource();
    sound.source = source;
    source.buffer = buffer;
    source.loop = loops !== 1;
    source.connect(this.gain());
    source.onended = () => {
      if (this.playing.delete(sound)) call(done);
    };
    source.start(0, startTime);
    if (loops > 1) source.stop(audio().currentTime + buffer.duration * loops - startTime);
  }

  stop(): void {
    for (const { source } of this.playing) source?.stop();
    this.playing.clear();
  }

  private gain(): GainNode {
    if (!this.out) {
      this.out = audio().createGain();
      this.out.connect(output);
      this.isMuted = this.muted;
    }
    return this.out;
  }
}

const music = new Channel();
const effects = new Channel();

export const sound = {
  /** Replaces the current music. By default it loops until it is stopped. */
  playMusic(url: string, loops = 0, done?: Callback | null, startTime = 0): void {
    music.stop();
    void music.play(url, loops, done, startTime);
  },

  stopMusic(): void {
    music.stop();
  },

  playSound(url: string, loops = 1, done?: Callback | null, startTime = 0): void {
    void effects.play(url, loops, done, startTime);
  },

  stopAllSounds(): void {
    effects.stop();
  },

  get musicMuted(): boolean {
    return music.isMuted;
  },
  set musicMuted(value: boolean) {
    music.isMuted = value;
  },

  get soundMuted(): boolean {
    return effects.isMuted;
  },
  set soundMuted(value: boolean) {
    effects.isMuted = value;
  },
};
