// The members of the player's family and, for its managers, the applicants.
import { SystemID } from '../../../common/ids.ts';
import type { PlayerId } from '../../../common/player-id.ts';
import { isManager, memberLimit } from '../../../common/rules/family.ts';
import { GameData } from '../../app/GameData.ts';
import { clock } from '../../engine/core/clock.ts';
import { Point } from '../../engine/core/geometry.ts';
import type { Node } from '../../engine/display/node.ts';
import { box, image, label, tabs } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { mark } from '../../ui/badges.ts';
import { closeButton, currencyBar, listField } from '../../ui/common/frames.ts';
import { onSingleTap } from '../../ui/common/single-tap.ts';
import { board, onColor, onPaper, shade, textButton, title } from '../../ui/common/styles.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { onTap } from '../../ui/widgets/press.ts';
import { tallBoard, tallShade } from './controls.ts';
import { FamilyMemberItemView } from './FamilyMemberItemView.ts';
import { commandsFor, isOnline, runCommand, sortedMembers } from './members.ts';

const Tab = { Members: 0, Applicants: 1 } as const;

const LIST_TOP_PX = { withTabs: 184, alone: 102 };
const LIST_PADDING_PX = 10;
const COMMAND_HEIGHT_PX = 72;
const MENU_PADDING_PX = 24;

const tab = (label: string, x: number) =>
  scaleButton({ skin: 'res/familymanage/tab.png', stateNum: 2, x, label, labelStyle: { ...onColor(30), centerY: -3 } });

const commandButton = scaleButton({
  ...textButton('', 'orange'),
  labelStyle: { ...onColor(26), centerY: -3 },
  width: 248,
  height: COMMAND_HEIGHT_PX,
});

const FamilyMemberUI = layout('ui.Family.FamilyMemberUI', {
  box_bg: box({}, { img_dark: tallShade() }),
  box_view: box(
    {},
    {
      box_panel: image(tallBoard, {
        img_title: title('', { width: 420 }),
        btn_close: closeButton({ right: -8, top: -24 }),
        lab_num: label({ ...onPaper(26), centerX: 0, y: 54 }),
        lab_onLine: label({ ...onPaper(26), centerX: 0, y: 54 }),
        tab_type: tabs({ centerX: 0, y: 94 }, { item0: tab('成员列表', 0), item1: tab('申请列表', 236) }),
        img_field: listField(LIST_TOP_PX.alone - LIST_PADDING_PX),
        lab_empty: label({ text: '暂时没有猫来敲门', ...onPaper(28), centerX: 0, y: 420 }),
        list_member: list(() => FamilyMemberItemView, {
          columns: 1,
          gap: 4,
          centerX: 0,
          top: LIST_TOP_PX.alone,
          bottom: 40,
        }),
      }),
      box_topmenu: currencyBar(),
      box_manager: box(
        { fill: true, mouseThrough: true, visible: false },
        {
          img_outside: shade(0.15),
          img_menu: image(
            { ...board, width: 248 + 2 * MENU_PADDING_PX },
            { list_menu: list(commandButton, { columns: 1, x: MENU_PADDING_PX, y: MENU_PADDING_PX }) },
          ),
        },
      ),
    },
  ),
});

interface Params {
  /** The player returns from a visit that began here. */
  isBack?: boolean;
}

interface Kept {
  memberListType: number;
  scrollBarValue: number;
}

export class FamilyMemberView extends screen(() => FamilyMemberUI)<Params, Kept> {
  private hasSlid = false;
  /** Whom the rows show. */
  private ids: readonly PlayerId[] = [];

  protected override createChildren(): void {
    this.tab_type.selectedIndex = (this.params.isBack && this.viewData.memberListType) || Tab.Members;
    this.tab_type.selectHandler = () => this.onTabTypeSelect();
    this.btn_close.clickHandler = () => this.leave();
    onTap(this.img_dark, () => this.leave());
    onTap(this.img_outside, () => this.closeMenu());
    this.box_topmenu.setItem(SystemID.GOLD, SystemID.MONEY);
    GameData.ReminderProxy.registerReminder(this, 'FamilyApply', () => this.refreshReminder());
  }

  protected override onOpen(): void {
    GameData.VisitProxy.backView = 'FamilyMemberView';
    this.refreshView();
    if (this.params.isBack) clock.afterFrames(2, this, this.restoreScroll);
  }

  /** The open menu stands beside its row, which a window of another shape moves. */
  protected override onResize(): void {
    this.closeMenu();
  }

  protected override onClose(): void {
    this.viewData.memberListType = this.tab_type.selectedIndex;
    this.viewData.scrollBarValue = this.list_member.scrollBar.value;
  }

  refreshView(): void {
    const { FamilyProxy, tables } = GameData;
    const { name, lv, memberCnt, members } = FamilyProxy.familyInfo;
    const hasTabs = isManager(FamilyProxy.getMyType());
    const showsApplicants = hasTabs && this.tab_type.selectedIndex === Tab.Applicants;
    this.lab_title.text = name;
    this.lab_num.text = `家族人数：${memberCnt}/${memberLimit(tables, lv)}`;
    this.lab_onLine.text = `当前在线：${members.keys.filter(isOnline).length}/${memberCnt}`;
    this.lab_num.visible = showsApplicants;
    this.lab_onLine.visible = !showsApplicants;
    this.tab_type.visible = hasTabs;
    this.list_member.top = hasTabs ? LIST_TOP_PX.withTabs : LIST_TOP_PX.alone;
    this.img_field.top = this.list_member.top - LIST_PADDING_PX;
    this.showRows(showsApplicants);
    this.refreshReminder();
  }

  closeMenu(): void {
    this.box_manager.visible = false;
  }

  private showRows(areApplicants: boolean): void {
    const ids = areApplicants ? GameData.FamilyProxy.applyPlayers : sortedMembers();
    // The open menu stands beside its member's row.
    if (`${ids}` !== `${this.ids}`) this.closeMenu();
    this.ids = ids;
    this.lab_empty.visible = areApplicants && ids.length === 0;
    this.list_member.show(ids, (row, id) =>
      areApplicants ? row.showApplicant(id) : row.showMember(id, button => this.openMenu(id, button)),
    );
    if (this.hasSlid || ids.length === 0) return;
    this.hasSlid = true;
    UIManager.listItemSlide(this.list_member);
  }

  private refreshReminder(): void {
    const { ReminderProxy } = GameData;
    mark(this.item1, ReminderProxy.getFamilyApply(), { y: 2, right: 2 });
  }

  private restoreScroll(): void {
    this.list_member.scrollBar.value = this.viewData.scrollBarValue ?? 0;
  }

  private onTabTypeSelect(): void {
    this.hasSlid = false;
    this.list_member.scrollTo(0);
    this.refreshView();
  }

  /** Shows a member's commands to the left of the row's button. */
  private openMenu(id: PlayerId, button: Node): void {
    const { img_menu, list_menu, box_manager } = this;
    const commands = commandsFor(id);
    list_menu.height = commands.length * COMMAND_HEIGHT_PX;
    list_menu.show(commands, (entry, command) => {
      entry.label = command.label;
      onSingleTap(entry, () => runCommand(command, id));
    });
    img_menu.height = list_menu.height + 2 * MENU_PADDING_PX;
    const { x, y } = box_manager.fromStage(button.toStage(new Point(0, button.height / 2)));
    img_menu.pos(x - img_menu.width, Math.min(y - img_menu.height / 2, box_manager.height - img_menu.height));
    box_manager.visible = true;
  }
}

export class FamilyMemberViewMediator extends ScreenMediator<FamilyMemberView> {
  override interests = [
    on(['s2c_family_apply_info_ret', 's2c_family_apply_confirm_ret', 's2c_family_info_ret'], () =>
      this.view.refreshView(),
    ),
    on(['s2c_kick_from_family_ret', 's2c_family_set_member_type_ret'], () => {
      this.view.closeMenu();
      this.view.refreshView();
    }),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    FamilyMemberView: Params;
  }
}
