// The donation hall: the day's one donation, the family's progress boxes, and the news of who has donated.
import { TaskStatus } from '../../../common/enums/welfare.ts';
import { SystemID } from '../../../common/ids.ts';
import { GameData } from '../../app/GameData.ts';
import { clock } from '../../engine/core/clock.ts';
import { mark } from '../../ui/badges.ts';
import { playOnce } from '../../ui/effects.ts';
import { getItemIcon } from '../../ui/res/paths.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { FamilyDonationUI } from './FamilyDonationUI.ts';
import { donationText } from './texts.ts';

const HOST_HERO_ID = 901003;
/** The day's total at which the bar is full. It lies well beyond the last box. */
const FULL_BAR_POINTS = 150;
/**
 * Picked by a box's position in the progress table, not by its points, so the order here must
 * follow the table's.
 */
const BOX_SKINS = ['silver', 'copper', 'gold', 'king'] as const;
/**
 * Counted from the tap, like EFFECTS_MS. The fire starts at 600 ms and everything is hidden at
 * 1000 ms, which leaves the fire 400 ms.
 */
const FIRE_DELAY_MS = 600;
const EFFECTS_MS = 1000;

/**
 * Works out the status at the tap. Only a box that is reached and unclaimed sends a request; one
 * that is still locked or already claimed shows its contents instead.
 */
function openBox(point: number): void {
  const { DonateProxy } = GameData;
  const status = DonateProxy.getDonateProgressRewardStatus(point);
  if (status === TaskStatus.FinishNotRewarded) DonateProxy.requestDonateReward(point);
  else
    UIManager.startup('RewardPreviewView', {
      rewards: DonateProxy.getReward(point),
      rewarded: status === TaskStatus.Rewarded,
    });
}

export class FamilyDonateView extends screen(() => FamilyDonationUI) {
  protected override createChildren(): void {
    this.btn_close.clickHandler = () => this.leave();
    UIManager.addTipHelp(this.btn_help, GameData.tables.donate.help);
    this.box_hero.reset(HOST_HERO_ID, true, () => UIManager.startup('HeroPreviewView', { heroID: HOST_HERO_ID }));
    this.box_topmenu.setItem(SystemID.GOLD, SystemID.MONEY);
    this.img_own.skin = getItemIcon(SystemID.FamilyContribution);
  }

  protected override onOpen(): void {
    // Shows what the proxy already holds, with no rolling numbers. The request after it goes out
    // only if none was sent before, so the first drawing cannot wait for a reply.
    this.refreshView(false);
    GameData.DonateProxy.requestDonateInfo();
  }

  refreshView(rollsNumbers = true): void {
    const { DonateProxy, FamilyProxy, tables } = GameData;
    const total = DonateProxy.getTotalDonateProgressValue();
    const roll = rollsNumbers ? {} : { stepScale: -1 };
    UIManager.addNumberChangeEffect(this.lab_own, FamilyProxy.activeDegree, roll);
    UIManager.addNumberChangeEffect(this.lab_total, total, roll);
    this.lab_donors.text = `${DonateProxy.donateInfos.length}/${FamilyProxy.familyInfo.memberCnt}`;
    // A share of the full bar: 75 points give 0.5.
    this.progress_donate.value = total / FULL_BAR_POINTS;
    this.refreshBoxes();
    this.list_donate.show([...tables.donate.donate.values()], (card, kind) =>
      card.show(kind, () => this.donate(kind.type)),
    );
    // Every refresh therefore also moves the news line on by one donation.
    this.showNextNews();
  }

  private refreshBoxes(): void {
    const milestones = [this.box_reward0, this.box_reward1, this.box_reward2, this.box_reward3];
    // The index ties a threshold to its milestone and its skin, so the table may hold no more
    // thresholds than there are milestones here.
    for (const [index, point] of [...GameData.tables.donate.progress.keys()].entries()) {
      const milestone = milestones[index]!;
      const { box_chest, lab_point } = milestone.in;
      // Uses the same scale as the bar. On a width of 600, a box for 30 points stands at 600 * 30
      // / 150 = 120.
      milestone.x = (this.box_progress.width * point) / FULL_BAR_POINTS;
      lab_point.text = `${point}`;
      const status = GameData.DonateProxy.getDonateProgressRewardStatus(point);
      box_chest.setState(status, BOX_SKINS[index]);
      // The chest's own sparkle hardly shows on the pale board.
      mark(box_chest.btn_icon, status === TaskStatus.FinishNotRewarded);
      box_chest.btn_icon.clickHandler = () => openBox(point);
    }
  }

  /**
   * Shows one donation and schedules itself again, so the line keeps turning while the view is
   * open. With no donations yet it shows a larger, fixed call to donate.
   */
  private showNextNews(): void {
    const donation = GameData.DonateProxy.getPlayerDonateInfo();
    this.lab_news.fontSize = donation ? 20 : 30;
    this.lab_news.text = donation ? donationText(donation) : '完成捐献可以获得大量家族活跃和家族贡献!';
    clock.after(GameData.tables.donate.showtime, this, this.showNextNews);
  }

  /**
   * In the order of the donation types, which start at 1: donate() plays the entry at type - 1, so
   * type 3 takes ani_right.
   */
  private get kindEffects() {
    return [this.ani_left, this.ani_up, this.ani_right];
  }

  /**
   * The effects start as soon as the request is sent, without waiting for the reply. If
   * requestDonate() refuses, nothing plays.
   */
  private donate(type: number): void {
    // Ignore a double tap, whose second donation of the day would be refused.
    if (this.kindEffects.some(({ visible }) => visible) || !GameData.DonateProxy.requestDonate(type)) return;
    playOnce(this.kindEffects[type - 1]!);
    clock.after(FIRE_DELAY_MS, this, () => playOnce(this.ani_fire));
    clock.after(EFFECTS_MS, this, this.hideEffects);
  }

  /**
   * Also frees the buttons again, because donate() ignores taps while one of the kind effects is
   * visible.
   */
  private hideEffects(): void {
    for (const effect of [...this.kindEffects, this.ani_fire]) effect.visible = false;
  }
}

export class FamilyDonateViewMediator extends ScreenMediator<FamilyDonateView> {
  /**
   * The level and the member count come from the family's own messages, so these refresh the view
   * too: the level decides what the boxes hold. After a reconnection DonateProxy asks again by
   * itself, and its reply arrives here.
   */
  override interests = [
    on(['s2c_family_donate_info_ret', 's2c_get_donate_progress_reward_ret', 's2c_family_donate_ret'], () =>
      this.view.refreshView(),
    ),
    on(['s2c_family_info_ret', 'FamilyChanged'], () => this.view.refreshView()),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    FamilyDonateView: object;
  }
}
