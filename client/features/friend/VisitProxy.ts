import type { welfare_item_data } from '../../../common/messages.ts';
import type { PlayerId } from '../../../common/player-id.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData, isYesterday } from '../../app/GameData.ts';
import { EnumCoreNotify } from '../../app/notifications.ts';
import { PrimarySystemView } from '../../app/scenes.ts';
import { Dictionary } from '../../engine/core/dictionary.ts';
import { isSelf } from '../../model/player.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { type ScreenName, UIManager } from '../../ui/UIManager.ts';

interface Spot {
  readonly x: number;
  readonly y: number;
}

/** Visits to other players' homes, and the balloons that can be collected there and in the player's own. */
export class VisitProxy extends FeatureProxy {
  static override readonly NAME = 'VisitProxy';
  /** How many balloons the player has collected in other homes today; `lastHelpTime` is the latest. */
  helpTimes = 0;
  lastHelpTime = 0;
  /** The `VisitRewardType` of each balloon, by home owner and slot. */
  private readonly rewardRecord = new Dictionary<Dictionary<number, number>, PlayerId>();
  /** Each balloon's last position, by home owner and slot. */
  readonly balloonCoor = new Dictionary<Readonly<Record<number, Spot>>, PlayerId>();
  /** The screen that reopens, with `isBack`, when a visit ends. A screen that can start a visit names itself here. */
  backView: ScreenName | undefined;
  private returnsToCard = false;
  /** Starts the visit that was last asked for, when its host's heroes are known. */
  private pendingVisit: (() => void) | undefined;

  override newDay(): void {
    this.helpTimes = 0;
  }

  /** Whether the player is visiting another player's home. */
  get isVisiting(): boolean {
    return GameData.SystemProxy.currPrimarySystemView === PrimarySystemView.VisitView;
  }

  /**
   * Goes from the screen `from` to a player's home, once the heroes there are known. A later call replaces this one.
   * With `returnsToCard`, the host's card opens when the visit ends.
   */
  startVisit(id: PlayerId, from: ScreenName, { returnsToCard = false } = {}): void {
    const host = GameData.FriendProxy.getOrCreatePlayer(id);
    const travel = () => {
      if (this.pendingVisit !== travel || !UIManager.has(from)) return;
      this.returnsToCard = returnsToCard;
      host.hasHomeData(true);
      // Load the controls while the curtain closes, so that the host's sign hangs there when it opens.
      UIManager.checkResNoLoading(UIManager.getViewData('VisitView')?.dependentRes, null, null, true);
      const arrive = () => this.showHomeOf(id);
      // The home is closed while another scene is shown, and then brings its own curtain.
      if (UIManager.has('HomeView')) UIManager.startup('SwitchSceneView', { switchHandler: arrive });
      else UIManager.startup('HomeView', { status: PrimarySystemView.VisitView, onOpen: arrive });
    };
    this.pendingVisit = travel;
    host.hasDetailData(true, travel);
  }

  /** Runs while the curtain is closed. */
  private showHomeOf(id: PlayerId): void {
    const { FriendProxy, SystemProxy } = GameData;
    UIManager.closeLayer(UIManager.secondLayer);
    for (const name of [this.backView, 'RaceView', 'FamilyView'] as const) if (name) UIManager.shutdown(name, false);
    FriendProxy.curVisitFriendID = id;
    // Going from one visit to the next changes no scene, so it needs a notification of its own.
    if (this.isVisiting) this.sendNotification(EnumCoreNotify.VISIT_FRIEND);
    SystemProxy.currPrimarySystemView = PrimarySystemView.VisitView;
    if (!UIManager.has('VisitView')) UIManager.startup('VisitView');
  }

  /** Returns to the player's own home behind the curtain. */
  endVisit({ reopensBackView = false } = {}): void {
    const switchHandler = () => {
      const { FriendProxy, SystemProxy } = GameData;
      if (!this.isVisiting) return;
      SystemProxy.currPrimarySystemView = PrimarySystemView.HomeView;
      const reopenCard = () => this.returnsToCard && FriendProxy.openCard(FriendProxy.curVisitFriendID, { type: 1 });
      // The card opens last, so that it lies above the other screen however long that takes to load.
      const params = { isBack: true, onOpen: reopenCard };
      if (!reopensBackView || !this.backView || !UIManager.startup(this.backView, params)) reopenCard();
    };
    UIManager.startup('SwitchSceneView', { switchHandler });
  }

  /** A home's balloons by slot; undefined until the server has sent them. */
  getRewardRecord(id: PlayerId): Dictionary<number, number> | undefined {
    return this.rewardRecord.get(id);
  }

  setRewardRecord(id: PlayerId, items: readonly welfare_item_data[]): void {
    const record = new Dictionary<number, number>();
    for (const { pos = 0, type = 0 } of items) record.set(pos, type);
    this.rewardRecord.set(id, record);
  }

  /**
   * Asks to collect a balloon, which another player may have collected first. Returns whether the request was sent. It
   * counts at once, so that quick taps on a slow line do not exceed the day's limit.
   */
  requestHelp(id: PlayerId, place: number): boolean {
    const { harvestTimes } = GameData.tables.welfare_items;
    const isSpent = this.helpTimes >= harvestTimes && !isYesterday(this.lastHelpTime);
    if (isSpent && !isSelf(id)) {
      UIManager.showToast('帮助他人次数已达到上限');
      return false;
    }
    if (!SocketManager.sendMsg('c2s_get_welfare_item_request', { player_id: id, item_pos: place })) return false;
    if (isSelf(id)) return true;
    this.helpTimes++;
    this.lastHelpTime = GameData.getNowTime();
    return true;
  }

  /** Removes a balloon that anyone has collected. */
  collected(id: PlayerId, place: number): void {
    this.rewardRecord.get(id)?.remove(place);
  }

  /** Takes back a balloon in another home that `requestHelp` has counted and the server has refused. */
  helpRefused(): void {
    this.helpTimes = Math.max(0, this.helpTimes - 1);
  }
}

declare module '../../app/GameData.ts' {
  interface Proxies {
    VisitProxy: VisitProxy;
  }
}
