import { ChatInfoType } from '../../../common/enums/chat.ts';
import { GameData } from '../../app/GameData.ts';
import { html, image, label } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { HEAD_PX, hasRedName, PlayerHeadView, VIP_NAME_COLOR } from '../../ui/common/player-head.ts';
import { CREAM, onColor, TEXT_PLAIN } from '../../ui/common/styles.ts';
import type { ChatInfo } from './ChatInfo.ts';

export const LINE_WIDTH_PX = 616;
const AVATAR_PX = 92;
const WRAP_PX = 400;
const BUBBLE_TOP_PX = 38;
/** The room between a bubble's edges and its text. The tail's side has the wider one. */
const PADDING_PX = { tail: 34, side: 22, top: 16, bottom: 20 } as const;

const looks = {
  [ChatInfoType.SYSTEM]: { bubble: 'res/chat/xitong.png', color: CREAM },
  [ChatInfoType.PLAYER]: { bubble: 'res/chat/taren.png', color: TEXT_PLAIN },
  [ChatInfoType.SELF]: { bubble: 'res/chat/ziji.png', color: '#2f5a14' },
} as const;

const ChatItemUI = layout(
  'ui.Chat.ChatItemUI',
  {
    box_avatar: view(() => PlayerHeadView, { y: 4, scaleX: AVATAR_PX / HEAD_PX, scaleY: AVATAR_PX / HEAD_PX }),
    lab_name: label({ ...onColor(26), y: 4 }),
    lab_vip: label({ font: 'vip-export', fontSize: 22, y: 8 }),
    img_contentbg: image({ skin: looks[ChatInfoType.PLAYER].bubble, sizeGrid: '42,36,22,36', y: BUBBLE_TOP_PX }),
    lab_content: html({ fontSize: 27, leading: 6, wordWrap: false, y: BUBBLE_TOP_PX + PADDING_PX.top }),
  },
  { width: LINE_WIDTH_PX },
);

/** A speaker with a speech bubble, as high as its text needs. The player's own lines are mirrored to the right. */
export class ChatItemView extends viewOf(() => ChatItemUI) {
  protected override createChildren(): void {
    GameData.ChatProxy.bindLinks(this.lab_content);
  }

  show(line: ChatInfo): void {
    this.showSpeaker(line);
    this.showBubble(line);
    this.placeParts(line.type === ChatInfoType.SELF);
  }

  private showSpeaker({ type, id, name, vip }: ChatInfo): void {
    const head = this.box_avatar;
    const { userInfo } = GameData.UserProxy;
    if (type === ChatInfoType.SYSTEM) {
      this.showName('系统', 0);
      this.paintNameRed();
      head.showSystem();
    } else if (type === ChatInfoType.SELF) {
      this.showName('自己', userInfo.getVip());
      head.show(userInfo, { withLevel: false });
    } else {
      this.showName(name, vip);
      const speaker = GameData.FriendProxy.getOrCreatePlayer(id);
      speaker.showIn(this, () => head.show(speaker, { withLevel: false }));
    }
  }

  private showName(name: string, vip: number): void {
    const isPrivileged = hasRedName(vip);
    this.lab_name.text = name;
    this.lab_vip.text = isPrivileged ? `VIP${vip}` : '';
    if (isPrivileged) this.paintNameRed();
  }

  /** Red letters would drown in the brown outline, so they get a white one. */
  private paintNameRed(): void {
    this.lab_name.color = VIP_NAME_COLOR;
    this.lab_name.strokeColor = '#ffffff';
  }

  private showBubble(line: ChatInfo): void {
    const { lab_content: text, img_contentbg: bubble } = this;
    const { tail, side, top, bottom } = PADDING_PX;
    bubble.skin = looks[line.type].bubble;
    Object.assign(text, { color: looks[line.type].color, wordWrap: false, width: undefined });
    text.text = GameData.ChatProxy.analysisString(line) || '……';
    if (text.width > WRAP_PX) Object.assign(text, { wordWrap: true, width: WRAP_PX });
    bubble.size(Math.ceil(text.width) + tail + side, Math.max(66, Math.ceil(text.height) + top + bottom));
    this.height = bubble.y + bubble.height;
  }

  private placeParts(isMirrored: boolean): void {
    const { box_avatar, lab_name, lab_vip, img_contentbg, lab_content } = this;
    const at = (x: number, width: number) => (isMirrored ? LINE_WIDTH_PX - x - width : x);
    const nameX = AVATAR_PX + 20;
    box_avatar.x = at(0, AVATAR_PX);
    lab_name.x = at(nameX, lab_name.width);
    lab_vip.x = at(nameX + lab_name.width + 10, lab_vip.width);
    img_contentbg.x = at(AVATAR_PX, img_contentbg.width);
    lab_content.x = at(AVATAR_PX + PADDING_PX.tail, lab_content.width);
  }
}
