// The order of the member list, and what the player can do to members and applicants.
import { FamilyMemberType } from '../../../common/enums/family.ts';
import type { PlayerId } from '../../../common/player-id.ts';
import { canExpel, hasVacancy } from '../../../common/rules/family.ts';
import { MINUTE } from '../../../common/time.ts';
import { formatTime } from '../../app/dates.ts';
import { GameData } from '../../app/GameData.ts';
import { isSelf } from '../../model/player.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { AlertInfoType, UIManager } from '../../ui/UIManager.ts';

const { Chief, Assistant, Normal } = FamilyMemberType;

export const rankOf = (id: PlayerId): FamilyMemberType =>
  GameData.FamilyProxy.familyInfo.members.get(id)?.type ?? Normal;

/** A member who has left the game within the last minute still counts as online. */
export function isOnline(id: PlayerId): boolean {
  const { loginTime, logoutTime } = GameData.FriendProxy.getOrCreatePlayer(id);
  return isSelf(id) || loginTime >= logoutTime || GameData.getNowTime() - logoutTime <= MINUTE;
}

/** By rank, then those who are online, then by fighting power. */
export function sortedMembers(): PlayerId[] {
  const power = (id: PlayerId) => GameData.FriendProxy.getOrCreatePlayer(id).battleValue;
  return GameData.FamilyProxy.familyInfo.members.keys.sort(
    (a, b) => rankOf(a) - rankOf(b) || Number(isOnline(b)) - Number(isOnline(a)) || power(b) - power(a),
  );
}

const confirm = (question: string, act: () => unknown) =>
  UIManager.showAlert(question, act, '家族', AlertInfoType.CANCEL_CONFIRM);

export function confirmLeaving(): void {
  const hours = formatTime(GameData.tables.family.joinCD, 'h');
  confirm(`确定离开家族?\n退出家族${hours}小时之内，无法加入家族`, () => SocketManager.sendMsg('c2s_exit_family_req'));
}

export function answerApplicant(player_id: PlayerId, res: number): void {
  if (GameData.FamilyProxy.inDestroyFreezeTime()) UIManager.showToast('家族解散前夕无法进行成员审批操作');
  else SocketManager.sendMsg('c2s_family_apply_confirm_req', { player_id, res });
}

/** An entry of the menu that a manager opens on a member's row. */
export interface MemberCommand {
  readonly label: string;
  /** The toast that says why the command cannot be given, if there is a reason. */
  readonly refusal: (id: PlayerId) => string | undefined;
  readonly send: (id: PlayerId) => unknown;
}

const expel: MemberCommand = {
  label: '开除出家族',
  refusal: id => (canExpel(GameData.FamilyProxy.getMyType(), rankOf(id)) ? undefined : '您的权限不足'),
  send(player_id) {
    const { name } = GameData.FriendProxy.getOrCreatePlayer(player_id);
    confirm(`确定开除${name}出家族`, () => SocketManager.sendMsg('c2s_kick_from_family_req', { player_id }));
  },
};

const appoint = (type: FamilyMemberType) => (player_id: PlayerId) =>
  SocketManager.sendMsg('c2s_family_set_member_type_req', { player_id, type });

const demote: MemberCommand = {
  label: '任命为普通成员',
  refusal: id => (rankOf(id) === Normal ? '该成员已为普通成员' : undefined),
  send: appoint(Normal),
};

const promote: MemberCommand = {
  label: '任命为副族长',
  refusal(id) {
    const ranks = GameData.FamilyProxy.familyInfo.members.keys.map(rankOf);
    if (rankOf(id) === Assistant) return '该成员已为副族长';
    return hasVacancy(GameData.tables, ranks, Assistant) ? undefined : '家族副族长已达到上限';
  },
  send: appoint(Assistant),
};

export function commandsFor(id: PlayerId): MemberCommand[] {
  if (GameData.FamilyProxy.getMyType() !== Chief) return [expel];
  return [expel, rankOf(id) === Assistant ? demote : promote];
}

export function runCommand({ refusal, send }: MemberCommand, id: PlayerId): void {
  const toast = GameData.FamilyProxy.inDestroyFreezeTime() ? '家族解散前夕无法进行成员管理操作' : refusal(id);
  if (toast) UIManager.showToast(toast);
  else send(id);
}
