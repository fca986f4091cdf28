// Sends requests one at a time, oldest first and at least half a second apart. A request that is already waiting is
// not queued again, so screens may ask for their data each time they open.
import type { Messages } from '../../../common/messages.ts';
import type { MessageName, Sent } from '../../../common/wire.ts';
import { GameData } from '../../app/GameData.ts';
import { clock } from '../../engine/core/clock.ts';
import { SocketManager } from '../../net/SocketManager.ts';

const SPACING_MS = 500;

export class PacedQueue {
  /** The waiting requests, by their name and fields as JSON. */
  private readonly pending = new Map<string, () => void>();
  private lastTime = 0;

  add<N extends MessageName>(name: N, fields?: Sent<Messages[N]>): void {
    this.pending.set(JSON.stringify([name, fields]), () => SocketManager.sendMsg(name, fields));
    // The server's time may have been set back since the last request.
    const waitMs = Math.min(SPACING_MS, this.lastTime + SPACING_MS - GameData.getNowTime());
    if (waitMs > 0) clock.after(waitMs, this, this.sendNext);
    else this.sendNext();
  }

  /** Makes requests that are added from now on wait as if one had just been sent. */
  restartSpacing(): void {
    this.lastTime = GameData.getNowTime();
  }

  clear(): void {
    this.pending.clear();
    clock.cancelAll(this);
  }

  private sendNext(): void {
    const [key, send] = [...this.pending][0]!;
    this.pending.delete(key);
    this.restartSpacing();
    if (this.pending.size > 0) clock.after(SPACING_MS, this, this.sendNext);
    else clock.cancelAll(this);
    send();
  }
}
