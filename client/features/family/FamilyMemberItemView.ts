/*
 * Draws one player as a row, either as a member with rank, activity and a button, or as an
 * applicant with two answers. Both ways in, showMember() and showApplicant(), go through
 * showPlayer(), which stores the id, chooses the matching half of the layout and fills the common
 * part. The tap handlers are bound once and read the stored id, so a row can be given another
 * player at any time. What the manager button opens is left to the caller, who passes it in as a
 * callback.
 */
import { FamilyApplyAnswer, FamilyMemberType } from '../../../common/enums/family.ts';
import { type PlayerId, serverOf } from '../../../common/player-id.ts';
import { canExpel } from '../../../common/rules/family.ts';
import { GameData } from '../../app/GameData.ts';
import type { Node } from '../../engine/display/node.ts';
import { box, image, label } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { isSelf } from '../../model/player.ts';
import { rowBackground } from '../../ui/common/bag-rows.ts';
import { nameColor, PlayerHeadView, vipOf } from '../../ui/common/player-head.ts';
import { onSingleTap } from '../../ui/common/single-tap.ts';
import { onColor, onPaper, TEXT_GOOD, TEXT_PLAIN, TEXT_POWER, textButton } from '../../ui/common/styles.ts';
import { formatNum2Str } from '../../ui/numbers.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { onTap } from '../../ui/widgets/press.ts';
import { answerApplicant, confirmLeaving, isOnline, rankOf } from './members.ts';
import { onlineFormat } from './texts.ts';

const { Chief, Assistant } = FamilyMemberType;

/**
 * Other ranks have no entry, and their rows show neither halo nor plate.
 */
const RANK_MARKS: Readonly<Record<number, { halo: string; plate: string }>> = {
  [Chief]: { halo: 'res/familymanage/diyi.png', plate: 'res/familymanage/zuzhang.png' },
  [Assistant]: { halo: 'res/familymanage/dier.png', plate: 'res/familymanage/fuzuzhang.png' },
};

/**
 * The captions start here and their values 88 px further right, at 244.
 */
const TEXT_X = 156;
/**
 * The member buttons all lie in this one place, and showMember() chooses among them by visibility.
 * The two answers stand at 12 and 78, which leaves 2 px between buttons 64 px high.
 */
const BUTTON_PLACE = { width: 124, height: 64, right: 14 };
const memberButton = (skin: string) => scaleButton({ skin, ...BUTTON_PLACE, y: 70 });
const answerButton = (text: string, color: 'green' | 'blue', y: number) =>
  scaleButton({ ...textButton(text, color), labelStyle: { ...onColor(27), centerY: -3 }, ...BUTTON_PLACE, y });

/**
 * The two upper boxes cover the whole row and let the mouse through, so a tap beside their buttons
 * still reaches box_detail and opens the card.
 */
const FamilyMemberItemUI = layout(
  'ui.Family.FamilyMemberItemUI',
  {
    box_detail: box(
      { fill: true, mouseEnabled: true },
      {
        img_row: rowBackground(),
        img_sp: image({ x: 10, y: 6 }),
        box_head: view(() => PlayerHeadView, { x: 24, y: 20 }),
        img_position: image({ x: 28, y: 108 }),
        lab_name: label({ ...onPaper(27), x: TEXT_X, y: 22 }),
        lab_lv: label({ ...onPaper(24, TEXT_GOOD), x: 408, y: 24 }),
        lab_battleTitle: label({ text: '战斗力:', ...onPaper(24), x: TEXT_X, y: 66 }),
        lab_battleValue: label({ ...onPaper(25, TEXT_POWER), x: TEXT_X + 88, y: 66 }),
      },
    ),
    box_normal: box(
      { fill: true, mouseThrough: true },
      {
        lab_activeTitle: label({ text: '活跃度:', ...onPaper(24), x: TEXT_X, y: 104 }),
        lab_activeDegree: label({ ...onPaper(25, TEXT_POWER), x: TEXT_X + 88, y: 104 }),
        lab_online: label({ ...onPaper(23), width: 124, right: 14, y: 26, align: 'center' }),
        btn_detail: memberButton('res/familymanage/chakan.png'),
        btn_manager: memberButton('res/familymanage/guanli.png'),
        btn_leave: memberButton('res/familymanage/tuichu.png'),
      },
    ),
    box_apply: box(
      { fill: true, mouseThrough: true },
      { btn_confirm: answerButton('同意', 'green', 12), btn_cancel: answerButton('忽略', 'blue', 78) },
    ),
  },
  { width: 620, height: 158 },
);

/** The row of a member or of an applicant. */
export class FamilyMemberItemView extends viewOf(() => FamilyMemberItemUI) {
  /**
   * Stays 0 until the first show. Every show must set it, because the handlers act on this id and
   * not on what the labels say.
   */
  private playerId: PlayerId = 0;

  protected override createChildren(): void {
    onTap(this.box_detail, () => this.openCard());
    this.btn_detail.clickHandler = () => this.openCard();
    this.btn_leave.clickHandler = confirmLeaving;
    // Reads the id at the tap, so the answer goes to the applicant shown at that moment.
    onSingleTap(this.btn_confirm, () => answerApplicant(this.playerId, FamilyApplyAnswer.Accept));
    onSingleTap(this.btn_cancel, () => answerApplicant(this.playerId, FamilyApplyAnswer.Reject));
  }

  showApplicant(id: PlayerId): void {
    this.showPlayer(id, false);
  }

  showMember(id: PlayerId, openMenu: (button: Node) => void): void {
    const { FamilyProxy } = GameData;
    const myRank = FamilyProxy.getMyType();
    this.showPlayer(id, true);
    // Someone who is no longer in the member map counts as 0 instead of breaking the row.
    this.lab_activeDegree.text = `${FamilyProxy.familyInfo.members.get(id)?.activeDegree ?? 0}`;
    // Only on the player's own row, and not for the chief, who gets no way to leave here.
    this.btn_leave.visible = isSelf(id) && myRank !== Chief;
    this.btn_manager.visible = canExpel(myRank, rankOf(id));
    // Depends on the line before it: whoever may manage the member gets that button, and other
    // players' rows fall back to this one. On the player's own row it stays hidden.
    this.btn_detail.visible = !isSelf(id) && !this.btn_manager.visible;
    // Set at each show, as the callback belongs to this member. The button goes along so that the
    // caller knows where the tap was.
    this.btn_manager.clickHandler = () => openMenu(this.btn_manager);
  }

  private showPlayer(id: PlayerId, isMember: boolean): void {
    const player = GameData.FriendProxy.getOrCreatePlayer(id);
    const marks = RANK_MARKS[rankOf(id)];
    this.playerId = id;
    this.box_normal.visible = isMember;
    this.box_apply.visible = !isMember;
    // The empty skin removes the mark of a former player when the row now shows someone without a
    // rank.
    this.img_sp.skin = marks?.halo ?? '';
    this.img_position.skin = marks?.plate ?? '';
    // What needs only the id is set above at once. What is read from the player's record is set in
    // this callback, so it belongs in here and not after the call.
    player.showIn(this, () => {
      this.box_head.show(player, { withLevel: false });
      this.lab_name.text = `${player.name}.s${serverOf(id)}`;
      this.lab_name.color = nameColor(vipOf(player));
      this.lab_lv.text = `lv:${player.lv}`;
      this.lab_battleValue.text = formatNum2Str(player.battleValue);
      this.lab_online.text = isSelf(id) ? '当前' : onlineFormat(player.loginTime, player.logoutTime);
      this.lab_online.color = isOnline(id) ? TEXT_GOOD : TEXT_PLAIN;
    });
  }

  private openCard(): void {
    // The hidden half tells an applicant from a member: applicants' rows open no card, and neither
    // does the player's own.
    if (this.box_normal.visible && !isSelf(this.playerId)) GameData.FriendProxy.openCard(this.playerId);
  }
}
