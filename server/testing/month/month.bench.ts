// A scripted player who never pays plays for a month, through the real requests and by the server's clock: first twice a
// day, and then, on another server, once a day.
// The figures tell whether the content lets him grow: run this after changing rewards, costs, quests or enemies.
// `SEED=2 npm run bench -- month` plays another month.
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { mock } from 'node:test';
import { DungeonType } from '../../../common/enums/battle.ts';
import { RankingType } from '../../../common/enums/ranking.ts';
import { Pool } from '../../../common/rules/recruit.ts';
import { lineupPower } from '../../../common/rules/statistics.ts';
import { DAY, HOUR, MINUTE, startOfDay } from '../../../common/time.ts';
import { atLeast, atMost, type Figure } from '../../../tools/figures.ts';
import { readSettings } from '../../core/settings.ts';
import { planetLevel } from '../../features/adventure/progress.ts';
import { ladderIndexOf } from '../../features/arena/ladder.ts';
import { placeOf } from '../../features/ranking/standings.ts';
import { startServer } from '../../main.ts';
import { bestOf } from './dungeons.ts';
import { modesOf } from './modes.ts';
import { resources } from './purse.ts';
import { ScriptedPlayer } from './scripted-player.ts';
import { playSitting } from './sitting.ts';
import { currentQuest } from './welfare.ts';

const DAYS = 30;
/** The income of a day is an average over the last days. */
const INCOME_DAYS = 7;
const OPENING_TIME = new Date(2025, 5, 2, 9).getTime();
/** Both sittings fall into a banquet, and the evening's begins shortly before the world boss. */
const MORNING = { timeOfDayMs: 11.5 * HOUR, isEvening: false };
const EVENING = { timeOfDayMs: 18 * HOUR - 5 * MINUTE, isEvening: true };

/** The days by which he should have made his first ten-draw, the second and so on. */
const TEN_DRAW_DAYS = [7, 15, 22, 30];
/** The second power contest ends with this day, and has prizes for ten places. */
const CONTEST_DAY = 28;

/** The player's progress, recorded after each sitting. */
function takeNote(player: ScriptedPlayer) {
  return {
    time: player.now,
    questID: currentQuest(player).main_quest_id ?? 0,
    enteredModes: modesOf(player.tables).flatMap(({ name, isEntered }) => (isEntered(player) ? name : [])),
    columns: {
      level: player.lv,
      power: lineupPower(player.tables, player.state),
      'power place': player.read(own => placeOf(own, RankingType.battleValue)) ?? 0,
      checkpoint: bestOf(player, DungeonType.NORMAL),
      elite: bestOf(player, DungeonType.ELITE),
      'planet level': player.read(planetLevel),
      'arena place': player.read(ladderIndexOf) + 1,
      dream: bestOf(player, DungeonType.DRAEM),
      expedition: bestOf(player, DungeonType.PLANET),
      'ten-draws': player.last('s2c_sync_draw_info')!.times.find(({ type }) => type === Pool.Ocean)?.times ?? 0,
    },
    stocks: player.purse.stocks,
    income: new Map(player.purse.income),
  };
}
type Note = ReturnType<typeof takeNote>;

async function playMonth(player: ScriptedPlayer, sittings: readonly (typeof EVENING)[]): Promise<Note[]> {
  const notes: Note[] = [];
  for (let day = 0; day < DAYS; day++) {
    for (const { timeOfDayMs, isEvening } of sittings) {
      player.waitUntil(startOfDay(OPENING_TIME, day) + timeOfDayMs, HOUR);
      await playSitting(player, isEvening);
      notes.push(takeNote(player));
    }
  }
  return notes;
}

function dayTable(evenings: readonly Note[]): string[] {
  const heads = ['day', ...Object.keys(evenings[0]!.columns)];
  const rows = evenings.map(({ columns }, index) => [index + 1, ...Object.values(columns)]);
  return [heads, ...rows].map(row =>
    row.map((cell, at) => `${cell}`.padStart(Math.max(6, heads[at]!.length))).join('  '),
  );
}

/** The main quest that held him longest: from the first sitting that ended on it to the first that did not. */
function longestQuest({ tables }: ScriptedPlayer, notes: readonly Note[]): Figure {
  const holds = notes.map(({ questID, time }, index) => {
    const end = notes.slice(index).find(note => note.questID !== questID) ?? notes.at(-1)!;
    return { questID, days: Math.round(((end.time - time) / DAY) * 10) / 10 };
  });
  const { questID, days } = holds.reduce((longest, hold) => (hold.days > longest.days ? hold : longest));
  return atMost(`the longest main quest, ${tables.main_quest.quests.get(questID)?.name}`, days, 3, 'days');
}

/** A newcomer's main quest must not wait for the next day while everything else goes on. */
function firstQuests({ tables }: ScriptedPlayer, [first]: readonly Note[]): Figure {
  const finished = [...tables.main_quest.quests.keys()].indexOf(first!.questID);
  return atLeast('main quests finished in the first sitting', finished, 25);
}

/** When each mode opened and was entered. One that opens only on the last day need not be entered. */
function missedModes({ tables }: ScriptedPlayer, evenings: readonly Note[]): Figure[] {
  const days = modesOf(tables).map(({ name, openLv }) => ({
    name,
    opened: evenings.findIndex(({ columns }) => columns.level >= openLv) + 1,
    entered: evenings.findIndex(({ enteredModes }) => enteredModes.includes(name)) + 1,
  }));
  const missed = days.filter(({ opened, entered }) => opened > 0 && opened < DAYS && entered === 0);
  return [
    ...days.map(
      ({ name, opened, entered }) => `${name}: opens on day ${opened || '-'}, entered on day ${entered || '-'}`,
    ),
    atMost('open modes that he never entered', missed.length, 0),
  ];
}

function pace(notes: readonly Note[], evenings: readonly Note[]): Figure[] {
  const on = (day: number) => evenings[day - 1]!.columns;
  const firstLevel = notes[0]!.columns.level;
  return [
    atLeast('level after the first sitting', firstLevel, 20),
    atMost('level after the first sitting', firstLevel, 25),
    atLeast('level after a week', on(7).level, 45),
    atMost('level after a week', on(7).level, 50),
    atMost('place by power after a week', on(7)['power place'], 20),
    atMost('place by power at the end of the second contest', on(CONTEST_DAY)['power place'], 10),
    ...TEN_DRAW_DAYS.map((day, index) => atLeast(`ten-draws by day ${day}`, on(day)['ten-draws'], index + 1)),
  ];
}

/**
 * A resource piles up when for three evenings he has left more than three days' income of it, and more than he may be
 * saving for. One evening does not count, because whoever changes to a better pet gets back what the old one has cost.
 */
function leftResources(player: ScriptedPlayer, evenings: readonly Note[]): Figure[] {
  const rows = resources(player, evenings.at(-1 - INCOME_DAYS)!.income, INCOME_DAYS).map(row => ({
    ...row,
    left: Math.min(...evenings.slice(-3).map(({ stocks }) => stocks.get(row.id) ?? 0)),
  }));
  const pilesUp = ({ left, perDay, price }: (typeof rows)[number]) => left > Math.max(3 * perDay, price);
  return [
    ...rows.map(row => `${row.name}: ${row.left} left, ${row.perDay} a day${pilesUp(row) ? ', piles up' : ''}`),
    atMost('resources that pile up', rows.filter(pilesUp).length, 0),
  ];
}

/** Plays a month on a new server. */
async function month(
  sittings: readonly (typeof EVENING)[],
  report: (player: ScriptedPlayer, notes: readonly Note[], evenings: readonly Note[]) => Figure[],
): Promise<Figure[]> {
  const dataDir = mkdtempSync(join(tmpdir(), 'month-'));
  const seed = readSettings(process.env).seed ?? 1;
  const server = await startServer({ port: 0, dataDir, dev: true, seed, openingTime: OPENING_TIME });
  // The server reports a request, job or deadline that throws on the console.
  const errors = mock.method(console, 'error').mock;
  try {
    const player = new ScriptedPlayer(server.game!, server.port);
    const notes = await playMonth(player, sittings);
    const evenings = notes.filter((_, index) => sittings[index % sittings.length]!.isEvening);
    return [
      ...dayTable(evenings),
      ...report(player, notes, evenings),
      atMost(`server errors in ${player.requestCount} requests`, errors.callCount(), 0),
    ];
  } finally {
    errors.restore();
    await server.close();
    rmSync(dataDir, { recursive: true });
  }
}

export default async function (): Promise<Figure[]> {
  const twiceADay = await month([MORNING, EVENING], (player, notes, evenings) => [
    ...missedModes(player, evenings),
    ...pace(notes, evenings),
    firstQuests(player, notes),
    longestQuest(player, notes),
    ...leftResources(player, evenings),
  ]);
  const onceADay = await month([EVENING], (_, notes) => [
    atLeast('level after a month of one sitting a day', notes.at(-1)!.columns.level, 60),
  ]);
  return [...twiceADay, ...onceADay];
}
