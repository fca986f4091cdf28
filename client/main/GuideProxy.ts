import { FeatureProxy } from '../app/feature.ts';
import type { Node } from '../engine/display/node.ts';

/** The tutorial. It is off, and points at nothing. */
export class GuideProxy extends FeatureProxy {
  static override readonly NAME = 'GuideProxy';
  startupSpecialGuide(_target: Node): void {}
}

declare module '../app/GameData.ts' {
  interface Proxies {
    GuideProxy: GuideProxy;
  }
}
