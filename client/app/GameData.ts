// Where everyone finds the models and the time: `GameData.ItemProxy`, `GameData.getNowTime()`.
import type { Facade } from '../facade/facade.ts';

/**
 * The models by name. Each declares itself beside its class:
 * `declare module '../app/GameData.ts' { interface Proxies { ItemProxy: ItemProxy } }`.
 */
// biome-ignore lint/suspicious/noEmptyInterface: filled by declarations elsewhere
export interface Proxies {}

class Registry {
  facade!: Facade;
}

export const GameData = new Registry() as Registry & Readonly<Proxies>;
