import { ChatChannelID, ChatInfoType } from '../../../common/enums/chat.ts';
import { SystemID } from '../../../common/ids.ts';
import type { PlayerId } from '../../../common/player-id.ts';
import { cutToWidth } from '../../../common/rules/rename.ts';
import { GameData } from '../../app/GameData.ts';
import { clock } from '../../engine/core/clock.ts';
import { tweens } from '../../engine/core/tween.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { onTap } from '../../ui/widgets/press.ts';
import type { ChatInfo } from './ChatInfo.ts';
import { ChatItemView } from './ChatItemView.ts';
import { ChatUI, LINES_TOP_PX, TAB_STEP_PX } from './ChatUI.ts';

const { WORLD, FALIMY, SYSTEM } = ChatChannelID;
const CHANNEL_OF_TAB = [WORLD, FALIMY, SYSTEM] as const;
const [WORLD_TAB, FAMILY_TAB] = [0, 1];

const SCROLL_MS = 200;
/** The input is narrower on the tab that shows the horns beside it. */
const INPUT_WIDTH_PX = { full: 436, besideCost: 326 } as const;

interface Params {
  channel?: number;
  /** A tab; unless it is 0, it takes the place of `channel`. */
  type?: number;
  /** The player returns from a visit that began here. */
  isBack?: boolean;
}

/** The tab and the scroll position at which the player left for a card. */
interface Place {
  chatType: number;
  scrollBarValue: number;
}

export class ChatView extends screen(() => ChatUI)<Params, Place> {
  /** The lines that the panel shows, oldest first. */
  private lines: readonly ChatInfo[] = [];
  /** The tab to fall back to when the family tab is refused. */
  private lastOpenTab = WORLD_TAB;
  private scrollGoal: { position?: number; ms: number } = { ms: 0 };

  protected override createChildren(): void {
    this.btn_close.clickHandler = () => this.finishReading();
    this.box_bg.on('click', this, this.finishReading);
    this.btn_send.clickHandler = () => this.send();
    this.input_content.on('enter', this, this.send);
    this.input_content.on('input', this, this.cutInput);
    this.tab_type.selectHandler = tab => this.onTabSelected(tab);
    this.panel_chat.setRender(ChatItemView, (cell, index) => this.drawLine(cell, index));
    GameData.ReminderProxy.registerItemChgReminder(this, SystemID.HORN, () => this.showHorns());
    GameData.VisitProxy.backView = 'ChatView';
  }

  protected override onOpen(): void {
    const { isBack, type, channel } = this.params;
    const { chatType = WORLD_TAB, scrollBarValue } = this.viewData;
    GameData.ChatProxy.requestFamilyHistory();
    if (isBack) {
      this.tab_type.selectedIndex = chatType;
      this.scrollSoon(scrollBarValue);
    } else {
      GameData.ChatProxy.dropOldLines();
      this.tab_type.selectedIndex = (type || channel) === FALIMY ? FAMILY_TAB : WORLD_TAB;
    }
  }

  private get channel(): number {
    return CHANNEL_OF_TAB[this.tab_type.selectedIndex]!;
  }

  private onTabSelected(tab: number): void {
    if (tab === FAMILY_TAB && !GameData.FamilyProxy.myFamilyID) {
      UIManager.showToast('请先加入家族');
      this.tab_type.selectedIndex = this.lastOpenTab;
      return;
    }
    if (tab !== FAMILY_TAB) this.lastOpenTab = tab;
    this.refreshView(false);
  }

  /** The player has been admitted to a family, or has lost one, while the chat is open. */
  onFamilyChanged(): void {
    GameData.ChatProxy.requestFamilyHistory();
    if (!GameData.FamilyProxy.myFamilyID) this.tab_type.selectedIndex = this.lastOpenTab;
    this.refreshView(false);
  }

  /** Redraws, and scrolls to the newest line: smoothly for an update, otherwise at once. */
  refreshView(isUpdate = true): void {
    this.box_tabTypeArrow.x = this.tab_type.selectedIndex * TAB_STEP_PX;
    this.tab_type.items[FAMILY_TAB]!.gray = !GameData.FamilyProxy.myFamilyID;
    this.showAnnouncement();
    this.showInput();
    this.showHorns();
    this.showLines();
    this.scrollSoon(undefined, isUpdate ? SCROLL_MS : 0);
  }

  private showAnnouncement(): void {
    const { lastSysChat } = GameData.ChatProxy;
    const { box_system, img_pinned, panel_chat } = this;
    box_system.visible = img_pinned.visible = !!lastSysChat;
    if (!lastSysChat) return;
    box_system.show(lastSysChat);
    img_pinned.height = box_system.height + 24;
    panel_chat.top = LINES_TOP_PX + img_pinned.height;
  }

  private showInput(): void {
    const { channel, input_content } = this;
    this.lab_readOnly.visible = channel === SYSTEM;
    this.box_input.visible = channel !== SYSTEM;
    this.box_cost.visible = channel === WORLD;
    input_content.width = channel === WORLD ? INPUT_WIDTH_PX.besideCost : INPUT_WIDTH_PX.full;
    input_content.text = channel === SYSTEM ? '' : input_content.text || GameData.ChatProxy.getShareName();
  }

  private showHorns(): void {
    this.lab_number.text = `X${GameData.ItemProxy.getItemCount(SystemID.HORN)}`;
  }

  private showLines(): void {
    const lines = GameData.ChatProxy.getChat(this.channel).toSorted((a, b) => a.time - b.time);
    // The panel keeps its cells by position, so they stay valid only while lines are added at the end.
    if (this.lines.some((line, index) => line !== lines[index])) this.panel_chat.reset();
    this.lines = lines;
    this.panel_chat.setArray(lines);
    this.box_empty.visible = !lines.length;
  }

  private drawLine(cell: ChatItemView, index: number): void {
    const line = this.lines[index]!;
    cell.name = `item${index}`;
    cell.show(line);
    if (line.type === ChatInfoType.PLAYER) onTap(cell.box_avatar, () => this.openCard(line.id));
  }

  /** Scrolls once the panel has laid its lines out: to a position, or by default to the end. */
  private scrollSoon(position?: number, ms = 0): void {
    this.scrollGoal = { position, ms };
    clock.atFrameEnd(this, this.scroll);
  }

  private scroll(): void {
    const bar = this.panel_chat.vScrollBar;
    const { position: value = bar.max, ms } = this.scrollGoal;
    tweens.stop(bar);
    if (ms) tweens.to(bar, { value }, ms);
    else bar.value = value;
  }

  private cutInput(): void {
    this.input_content.text = cutToWidth(this.input_content.text, GameData.ChatProxy.inputLimit(this.channel));
  }

  private send(): void {
    if (GameData.ChatProxy.send(this.channel, this.input_content.text)) this.input_content.text = '';
  }

  /** Makes way for a speaker's card. The chat has not closed for good, so its opener's handler waits for its return. */
  private openCard(id: PlayerId): void {
    const type = this.tab_type.selectedIndex;
    const { closeHandler } = this.params;
    Object.assign(this.viewData, { chatType: type, scrollBarValue: this.panel_chat.vScrollBar.value });
    this.params.closeHandler = null;
    UIManager.shutdown(this);
    GameData.FriendProxy.openCard(id, {
      type: 1,
      closeHandler: () => UIManager.startup('ChatView', { type, closeHandler }),
    });
  }

  private finishReading(): void {
    this.leave();
    GameData.ChatProxy.setUnread(0);
  }
}

const updates = [
  ...(['s2c_new_chat_notify', 's2c_chat_history_notify', 's2c_notice_notify', 's2c_shop_buy_goods_response'] as const),
  ...(['sync_chat_content_req', 's2c_chat_history_ret', 's2c_send_chat_content_ret'] as const),
  's2c_family_dungeon_history_ret' as const,
];

export class ChatViewMediator extends ScreenMediator<ChatView> {
  override interests = [
    on(updates, () => this.view.refreshView()),
    on('FamilyChanged', () => this.view.onFamilyChanged()),
    on('s2c_player_login_complete_notify', () => GameData.ChatProxy.requestFamilyHistory()),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    ChatView: Params;
  }
}
