// The game's entry.
import { stage } from './engine/display/stage.ts';

await stage.start({ width: 720, height: 1280 });
