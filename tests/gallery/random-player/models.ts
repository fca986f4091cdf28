// Writes the client's models down as plain values, so that those of two sign-ins can be compared.
import { GameData, isYesterday } from '../../../client/app/GameData.ts';
import { Dictionary } from '../../../client/engine/core/dictionary.ts';
import { Node } from '../../../client/engine/display/node.ts';
import { features } from '../../../client/features.ts';
import { DungeonType } from '../../../common/enums/battle.ts';

/** Values by path: `{ 'ItemProxy.itemInfos.600030': '5' }`. Zero, false and empty values are left out, like absent ones. */
export type ModelValues = Record<string, string>;

/** Patterns of the paths that hold no state of the player, although a sign-in fills them. */
const NOT_COMPARED = [
  // The tutorial's place within a module, and the replay of the last fight.
  'GuideProxy.(guideModuleDic|guideSequence|currGuideModule)',
  'BattleFieldProxy',
  // The kind of dungeon that was last played.
  'DungeonProxy.type',
  // The dream land's play counts only tell a sign-in where the run stands. The run itself is compared.
  `DungeonProxy.status.${DungeonType.DRAEM}.checkPointTimes`,
  // When something was last asked for, and copies that are asked for again when a screen needs them.
  'FamilyProxy.(queue|familyInfoDic)',
  'FriendProxy.playerInfoDic',
  'VisitProxy.rewardRecord',
  'VillainProxy.needUpdata',
  'FriendProxy.receiveReward',
  'WorkProxy.(stock|stockTime)',
  'PlanetAdventureProxy.history',
  'PieceShopProxy.status.\\d+.(list|last\\w+Time)',
  // What other players change; a screen asks for it when it opens.
  'GrabbingMineProxy.history',
  'WorkProxy.master',
  'FamilyProxy.familyInfo.(activeDegree|members)',
  'FamilyDungeonProxy.(curMonsterHp|passLvs|chapterCompleteTime)',
  'WorldBossProxy.(curBossHPRemain|currBossLevel)',
  // Only the latest lines are sent again.
  'ChatProxy',
  // Kept on the device.
  'VisitProxy.balloonCoor',
];

/** Lists that the client fills in the order of events, and the server in its own. */
const UNORDERED = /^(FriendProxy\.enemys|TimeActivityProxy\..*\.(got|progress))$/;

/** Whether a value is a time in ms since the epoch. */
const isTime = (value: unknown): value is number => typeof value === 'number' && value > 1e12 && value < 1e13;

/** The records of the data tables, which models refer to. Only their ids are of interest. */
function tableRecords(): Set<unknown> {
  const found = new Set<unknown>([GameData.tables]);
  for (const each of found) for (const [, value] of entriesOf(each as object)) if (isObject(value)) found.add(value);
  return found;
}

const isObject = (value: unknown): value is object => typeof value === 'object' && value !== null;

function entriesOf(value: object): [unknown, unknown][] {
  if (value instanceof Dictionary) return [...value];
  if (value instanceof Set) return [...value].map(member => [member, true]);
  return value instanceof Map ? [...value] : Object.entries(value);
}

export function readModels(): ModelValues {
  const values: ModelValues = {};
  const records = tableRecords();
  const isSkipped = new RegExp(`^(${NOT_COMPARED.join('|')})$`);
  const read = (value: unknown, path: string, parents: readonly unknown[]): void => {
    if (!value || value === '0' || typeof value === 'function' || isSkipped.test(path)) return;
    if (value === GameData.facade || value instanceof Node || parents.includes(value)) return;
    // The server forgets when things were done on earlier days.
    if (isTime(value) && isYesterday(value)) return;
    if (UNORDERED.test(path) && Array.isArray(value))
      values[path] = `${value.map(each => JSON.stringify(each)).sort()}`;
    else if (!isObject(value)) values[path] = `${value}`;
    else if (records.has(value)) values[path] = JSON.stringify(value).slice(0, 60);
    else for (const [key, inner] of entriesOf(value)) read(inner, `${path}.${key}`, [...parents, value]);
  };
  const names = [
    'UserProxy',
    ...features.flatMap(({ proxies = [] }) => proxies.map(Model => Reflect.get(Model, 'NAME'))),
  ];
  for (const name of names) read(GameData.facade.retrieveProxy(name), name, []);
  return values;
}
