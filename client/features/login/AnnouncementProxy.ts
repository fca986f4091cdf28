/*
 * Fetches the announcement for the current platform, keeps the latest one and decides whether it
 * should pop up. Each successful fetch stores the answer before the check, which weighs the
 * announcement's type and the id saved on this device. The popup reads the stored announcement and
 * calls `markSeen`, which saves that id and keeps a one-time announcement from popping up again.
 */
import { GameData } from '../../app/GameData.ts';
import { GameTool } from '../../app/GameTool.ts';
import { LocalKey } from '../../app/LocalKey.ts';
import { BaseProxy } from '../../facade/facade.ts';
import { HttpManager } from '../../net/HttpManager.ts';
import { UIManager } from '../../ui/UIManager.ts';

/** An announcement from the server's operators, shown on the sign-in screen. */
export interface AnnoucementInfo {
  readonly id?: string;
  readonly title?: string;
  readonly content?: string;
  /** The announcement's kind: '1' pops up at every sign-in, '2' only once. */
  readonly type?: string;
}

export class AnnouncementProxy extends BaseProxy {
  static override readonly NAME = 'AnnouncementProxy';
  /** The most recently fetched announcement. */
  announcementInfo: AnnoucementInfo | undefined;

  async requestAnnoucement(): Promise<void> {
    const { result, data } = await HttpManager.postForm('/api/loginnotice/index.html', {
      channel: GameTool.PlatformName,
    });
    // A failed or empty answer leaves the previous announcement in place.
    if (result !== 0 || !data) return;
    this.announcementInfo = data;
    this.checkAnnouncement();
  }

  private checkAnnouncement(): void {
    const { id, type } = this.announcementInfo!;
    // The sign-in screen may have closed while the request was under way.
    if (!UIManager.has('LoginView')) return;
    const isDue = type === '1' || (type === '2' && `${id}` !== `${this.seen}`);
    if (isDue) UIManager.startup('AnnouncementView');
    else if (type !== '2') GameTool.info('非弹出公告');
  }

  private get seen(): string | undefined {
    return GameData.LocalProxy.get<string>(LocalKey.AnnoucementID, undefined, true);
  }

  markSeen(): void {
    if (this.announcementInfo) GameData.LocalProxy.set(LocalKey.AnnoucementID, this.announcementInfo.id, true);
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    AnnouncementProxy: AnnouncementProxy;
  }
}
