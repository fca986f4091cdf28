import type { PlayerId } from '../../../common/player-id.ts';
import { GameData } from '../../app/GameData.ts';
import { box, image, label } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { rowBackground } from '../../ui/common/bag-rows.ts';
import { onColor, onPaper, textButton } from '../../ui/common/styles.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { onTap } from '../../ui/widgets/press.ts';

/** A row of the staff list: the player, an employee, or the invitation to catch one more. */
export type StaffRow = 'owner' | { readonly id: PlayerId } | 'vacancy';

const AVATAR_PX = 98;
const TEXT_X = 160;

const rowButton = (text: string, color: 'green' | 'orange' | 'blue', x: number) =>
  scaleButton({ ...textButton(text, color), labelStyle: { ...onColor(28), centerY: -3 }, width: 150, x, y: 66 });

const WorkEmployeeItemUI = layout(
  'ui.Work.WorkEmployeeItemUI',
  {
    img_row: rowBackground(),
    box_head: box(
      { x: 14, y: 8, width: 132, height: 140 },
      {
        img_disc: image({ skin: 'res/work/touxiangdi.png' }),
        img_avatar: image({ isRound: true, x: 17, y: 13, width: AVATAR_PX, height: AVATAR_PX }),
        img_avatarBG: image({ skin: 'res/work/huojidi.png' }),
        img_add: image({ skin: 'res/common/btn/jiahao.png', centerX: 0, y: 28 }),
      },
    ),
    lab_add: label({ text: '炮轰好友抓取伙计', ...onPaper(30), x: TEXT_X, centerY: -2 }),
    box_self: box(
      { x: TEXT_X, top: 0, bottom: 0 },
      { lab_self: label(onPaper(30)), lab_boss: label({ ...onPaper(26), centerY: 22 }) },
    ),
    box_friend: box(
      { fill: true, mouseThrough: true },
      {
        lab_name: label({ ...onPaper(30), x: TEXT_X, y: 22 }),
        btn_visit: rowButton('拜 访', 'blue', 282),
        btn_add: rowButton('加好友', 'green', 442),
        btn_send: rowButton('赠 送', 'orange', 442),
      },
    ),
  },
  { width: 610, height: 160 },
);

export class WorkEmployeeItemView extends viewOf(() => WorkEmployeeItemUI) {
  private staff: StaffRow = 'owner';

  protected override createChildren(): void {
    const { FriendProxy, VisitProxy } = GameData;
    this.btn_visit.clickHandler = () => VisitProxy.startVisit(this.employeeId, 'WorkView');
    // The reply brings the next button. Until then a second tap must find nothing here.
    this.btn_add.clickHandler = () => {
      if (FriendProxy.requestAddFriend(this.employeeId)) this.btn_add.visible = false;
    };
    this.btn_send.clickHandler = () => FriendProxy.requestSendGift(this.employeeId);
    for (const control of [this.box_head, this.lab_add]) onTap(control, () => this.onTapped());
  }

  show(staff: StaffRow): void {
    this.staff = staff;
    this.refreshView();
    if (this.employeeId) GameData.FriendProxy.getOrCreatePlayer(this.employeeId).showIn(this, () => this.refreshView());
  }

  /** 0 in the owner's row and in the vacant one. */
  private get employeeId(): PlayerId {
    return typeof this.staff === 'object' ? this.staff.id : 0;
  }

  private refreshView(): void {
    const isOwner = this.staff === 'owner';
    const isVacant = this.staff === 'vacancy';
    this.img_avatarBG.skin = `res/work/${isOwner ? 'zhangguidi' : 'huojidi'}.png`;
    this.img_avatar.visible = !isVacant;
    this.img_add.visible = this.lab_add.visible = isVacant;
    this.box_self.visible = isOwner;
    this.box_friend.visible = !isOwner && !isVacant;
    this.gray = isOwner && !!GameData.WorkProxy.master;
    if (isOwner) this.showOwner();
    else if (!isVacant) this.showEmployee(this.employeeId);
  }

  private showOwner(): void {
    const { FriendProxy, UserProxy, WorkProxy } = GameData;
    const { master } = WorkProxy;
    UserProxy.userInfo.setAvatar(this.img_avatar);
    this.lab_self.text = UserProxy.userInfo.name;
    this.lab_self.centerY = master ? -24 : -2;
    this.lab_boss.text = master ? `在${FriendProxy.getOrCreatePlayer(master).name}店里打工` : '';
  }

  private showEmployee(id: PlayerId): void {
    const { FriendProxy } = GameData;
    const employee = FriendProxy.getOrCreatePlayer(id);
    employee.setAvatar(this.img_avatar);
    this.lab_name.text = employee.name;
    this.btn_add.visible = !FriendProxy.isFriend(id);
    this.btn_send.visible = FriendProxy.canSendGift(id);
  }

  private onTapped(): void {
    if (this.employeeId) GameData.FriendProxy.openCard(this.employeeId);
    if (this.staff !== 'vacancy') return;
    UIManager.shutdown('WorkView', false);
    UIManager.startup('AdventureView');
  }
}
