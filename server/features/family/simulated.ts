// The families of the simulated players, their daily donations, and their applications to families that humans lead.
import { FamilyMemberType } from '../../../common/enums/family.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { donationGain } from '../../../common/rules/family.ts';
import { HOUR, MINUTE, startOfDay } from '../../../common/time.ts';
import { numberArg } from '../../core/command-args.ts';
import { setDeadline } from '../../core/deadlines.ts';
import { Dice } from '../../core/dice.ts';
import type { Feature } from '../../core/feature.ts';
import { refuse, type Transaction } from '../../core/transaction.ts';
import { simulatedPlayers } from '../simulated/index.ts';
import { profileOf } from '../user/profiles.ts';
import { addActivity } from './activity.ts';
import { drawCrit, listDonation } from './donations.ts';
import { APPLICANT_DUE, addApplication, admit, createFamily, isFull, isSimulatedFamily } from './membership.ts';
import { sendFamilyInfo } from './notices.ts';
import { type Family, findFamily, membership, ownFamily, rankedFamilies } from './records.ts';

/** About twenty simulated players of the family's level are left over, to apply to the families of humans. */
const FAMILIES: readonly [name: string, size: number, activity: number, notice?: string][] = [
  ['鱼干联盟', 24, 612_400, '每天记得捐献，宝箱里的鱼干人人有份！'],
  ['纸箱骑士团', 22, 348_900, '箱在猫在。新来的请自带纸箱。'],
  ['午睡研究所', 20, 231_500, '研究进行中，请勿叫醒研究员。'],
  ['毛线球同盟', 4, 88_200, '谁把毛线拆了？自己来承认。'],
  ['屋顶合唱团', 3, 67_600, '凌晨三点排练，不许迟到。'],
  ['罐头守卫队', 3, 54_100, '高薪招聘会开罐头的猫。'],
  ['肉垫俱乐部', 2, 41_800],
  ['橘色风暴', 2, 36_300, '我们不胖，只是毛多。'],
  ['猫薄荷茶会', 2, 31_700],
  ['追光小队', 2, 27_400, '总有一天会抓到那个红点。'],
  ['暖气片之家', 2, 23_900],
  ['九命保险社', 2, 19_200, '第十条命不在赔付范围内。'],
  ['推杯子协会', 2, 16_500, '桌上的东西，都该在地上。'],
  ['窗台观鸟会', 2, 13_800],
  ['踩奶面包坊', 2, 11_100],
  ['夜跑小分队', 2, 9_400],
  ['呼噜发电厂', 1, 7_200],
  ['键盘占领军', 1, 5_600, 'asdfghjkl'],
  ['拒绝洗澡团', 1, 4_300],
  ['鱼骨博物馆', 1, 2_800],
  ['尾巴追逐者', 1, 1_600],
  ['一只猫的家', 1, 600],
];

/** A family of this size has assistants. */
const LARGE_FAMILY_SIZE = 10;
/** With these, twenty members reach the second progress box on most days. */
const DONATION_WEIGHTS = [
  { type: 1, weight: 15 },
  { type: 2, weight: 40 },
  { type: 3, weight: 45 },
];
/**
 * Donation times fall within twenty hours of midnight. `donateSince` looks only at the current
 * day, so one that fell between the last run of a day and midnight would never be booked.
 */
const DONATING_HOURS = 20;
const APPLICANT_GAP_MINUTES = [12, 30] as const;

/** The simulated players who may join a family and have none, the highest level first. */
function freePlayers(transaction: Transaction) {
  const members = new Set(rankedFamilies(transaction).flatMap(family => [...family.members.keys()]));
  const profiles = simulatedPlayers.filter(id => !members.has(id)).map(id => profileOf(transaction, id)!);
  // `createFamilies` relies on this descending order when it picks chiefs and assistants.
  return profiles.filter(({ lv }) => lv >= transaction.game.tables.family.openLv).sort((a, b) => b.lv - a.lv);
}

/**
 * Deals the free players out to the listed families in a shuffled order. The dice have a fixed
 * seed, so the same free players are shuffled the same way.
 */
function createFamilies(transaction: Transaction): void {
  const dice = new Dice(1);
  const free = freePlayers(transaction).map(({ id }) => id);
  const shuffled = dice.several(free, free.length);
  const assistants = transaction.game.tables.family.specialLimit.get(FamilyMemberType.Assistant) ?? 0;
  for (const [name, size, activity, notice = ''] of FAMILIES) {
    // `splice` takes the members out of `shuffled`, so nobody lands in two families. Sorting by
    // position in `free` puts the highest level first, and that player becomes the chief.
    const byLevel = shuffled.splice(0, size).sort((a, b) => free.indexOf(a) - free.indexOf(b));
    const [chief, ...others] = byLevel.map(id => transaction.player(id)!);
    // Once the free players run out, `splice` returns an empty list and the remaining families are
    // not founded. The last one founded may be smaller than its listed size.
    if (!chief) return;
    const family = Object.assign(createFamily(chief, name), { activity, notice });
    for (const [index, player] of others.entries()) {
      // `index` leaves out the chief. With a limit of 2, the members at 0 and 1, next in level
      // after the chief, become assistants.
      const isAssistant = size >= LARGE_FAMILY_SIZE && index < assistants;
      admit(player, family, isAssistant ? FamilyMemberType.Assistant : FamilyMemberType.Normal);
    }
    // Each member gets 60 to 140 percent of an even share. For 612,400 and 24 members, one percent
    // rounds to 255, which gives 15,300 to 35,700. The shares need not add up to the family's
    // activity.
    for (const member of family.members.values())
      member.activity = Math.round(activity / size / 100) * dice.number(60, 140);
  }
}

/** Books the donations that simulated members have made today since `since`. Each has a fixed time on each day. */
function donateSince(transaction: Transaction, since: number): void {
  const { now, game } = transaction;
  const midnight = startOfDay(now);
  // The seed combines the day with the player's index, so every run on one day computes the same
  // time and nothing has to be stored.
  const timeOf = (id: string) =>
    midnight +
    new Dice(Math.floor(midnight / HOUR) * 1000 + simulatedPlayers.indexOf(id)).number(1, DONATING_HOURS * HOUR);
  for (const { id: familyID, members } of rankedFamilies(transaction)) {
    const donors = simulatedPlayers.filter(id => members.has(id)).map(id => ({ id, time: timeOf(id) }));
    // Sorting by time books a family's donations in the order in which they happened.
    for (const { id, time } of donors.sort((a, b) => a.time - b.time)) {
      // The window excludes `since` and includes `now`. Between runs at 10:00 and 10:05, a
      // donation at exactly 10:00 belongs to the earlier run, so none is booked twice.
      if (time <= since || time > now) continue;
      const family = findFamily(transaction, familyID)!;
      // Unlike the time, the type and the crit come from the game's own dice when the donation is
      // booked. The weights add up to 100, so type 3 has a 45 percent chance.
      const { type } = game.dice.draw(DONATION_WEIGHTS);
      const isCrit = drawCrit(game.dice, game.tables.donate.donate.get(type)!);
      addActivity(transaction, family, id, donationGain(game.tables, { type, isCrit }));
      listDonation(transaction, family, { name: profileOf(transaction, id)!.name, type, isCrit, time });
    }
  }
}

/** Has one free simulated player apply, if there is one and the family can take an application. */
function sendApplicant(transaction: Transaction, family: Family): void {
  const { tables, dice } = transaction.game;
  if (isFull(transaction, family) || family.destroyTime || family.applicants.size >= tables.family.applyLimit) return;
  const candidates = freePlayers(transaction).filter(({ id }) => !family.applicants.has(id));
  // Drawing as many as there are gives a random order to try. Candidates who have reached their
  // own limit of applications are passed over, and the first one below it applies.
  for (const { id } of dice.several(candidates, candidates.length)) {
    const player = transaction.player(id)!;
    if (membership.read(player).applications.length >= tables.family.applyNumber) continue;
    addApplication(player, family);
    return;
  }
}

export const simulatedFamilies: Feature = {
  upgrades: {
    'simulated families': {
      world(transaction) {
        // The families must exist first, because donations are booked by going through their
        // members. A `since` of 0 then takes in the whole day up to now.
        createFamilies(transaction);
        donateSince(transaction, 0);
      },
    },
  },

  jobs: {
    'simulated donations': { next: last => last + 5 * MINUTE, run: donateSince },
  },

  deadlines: {
    [APPLICANT_DUE](transaction, id) {
      sendApplicant(transaction, findFamily(transaction, Number(id))!);
      // The next attempt is set whether or not anybody applied, so a family that is full now is
      // tried again later.
      const gapMs = transaction.game.dice.number(...APPLICANT_GAP_MINUTES) * MINUTE;
      setDeadline(transaction, APPLICANT_DUE, id, transaction.now + gapMs);
    },
  },

  prepare(player, { family }) {
    const { transaction, record } = player;
    if (family === 'chief') createFamily(player, record.user.name.replace('队长', '家族'));
    if (family !== 'member') return;
    // This takes the first family in the ranking that is simulated and has room. If there is none,
    // the next line refuses.
    const largest = rankedFamilies(transaction).find(each => isSimulatedFamily(each) && !isFull(transaction, each));
    admit(player, findFamily(transaction, largest?.id ?? 0) ?? refuse(MSG_ERROR_CODE.eEC_Family_MaxMemberCount));
  },

  commands: {
    /** Has simulated players apply to the own family now: "family_applicants 3". */
    family_applicants(player, count) {
      // Each pass sends at most one applicant, so fewer than the wanted number may apply.
      const wanted = Math.min(numberArg(count), simulatedPlayers.length);
      for (let i = 0; i < wanted; i++) sendApplicant(player.transaction, ownFamily(player));
    },
    /** Sets the own family's activity, and with it the level: "family_activity 50000". */
    family_activity(player, activity) {
      const family = ownFamily(player);
      family.activity = numberArg(activity);
      sendFamilyInfo(player.transaction, family);
    },
  },
};
