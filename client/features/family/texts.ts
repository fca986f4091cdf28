// The texts that the family's screens build: last-online times, donation news and the event log.
import { FamilyEventID } from '../../../common/enums/family.ts';
import { type Donation, donationGain } from '../../../common/rules/family.ts';
import { HOUR, MINUTE } from '../../../common/time.ts';
import { formatAge } from '../../app/dates.ts';
import { GameData } from '../../app/GameData.ts';
import { eventText } from '../../ui/eventText.ts';
import type { FamilyHistoryRecord } from './FamilyProxy.ts';

export function onlineFormat(loginTime: number, logoutTime: number, now = GameData.getNowTime()): string {
  const awayMs = loginTime >= logoutTime ? 0 : now - logoutTime;
  if (awayMs >= 31 * MINUTE && awayMs < HOUR) return '半小时前';
  return formatAge(awayMs) ?? '当前';
}

export function donationText(donation: Donation): string {
  const { tables } = GameData;
  const { name, type, isCrit } = donation;
  const { contribution, personalContribution } = donationGain(tables, donation);
  const params = [name, type, tables.donate.donate.get(type)!.progressValue, contribution, personalContribution];
  return eventText(isCrit ? FamilyEventID.CriticalDonation : FamilyEventID.Donation, params);
}

const historyText = ({ content, name = '' }: FamilyHistoryRecord) => GameData.ChatProxy.familyStstem(content || name);

export interface LogEntry {
  readonly time: number;
  /** Rich text. */
  readonly content: string;
}

/** The family's events, dungeon fights and today's donations, newest first. */
export function logEntries(): LogEntry[] {
  const { FamilyProxy, DonateProxy } = GameData;
  const events = Array.from(FamilyProxy.history, ([time, record]) => ({ time, content: historyText(record) }));
  const donations = DonateProxy.donateInfos.map(donation => ({ time: donation.time, content: donationText(donation) }));
  return [...events, ...donations].sort((a, b) => b.time - a.time);
}
