import '../app/GameData.ts';
import type { Callback } from '../engine/core/handler.ts';
import type { BaseProxy } from '../facade/facade.ts';

/** Comes with the shell of the play runtime, and is there in that edition only. */
export interface QQWanProxy extends BaseProxy {
  /** Gives the path of a copy that an image can show. */
  getAvatar(user: string, handler: Callback<[path: string]>): void;
}

declare module '../app/GameData.ts' {
  interface Proxies {
    QQWanProxy?: QQWanProxy;
  }
}
