// The logic of the operator console: sending commands, and searching item ids by name.
import { BattleType } from '../../../common/enums/battle.ts';
import { GameData } from '../../app/GameData.ts';
import { SocketManager } from '../../net/SocketManager.ts';

/** The server answers these commands with a fight, which plays like a duel. */
const FIGHT_COMMANDS = ['duel', 'guard'];

/** Sends a line such as "add_item 600040 1000": the first word is the command, the rest its argument. */
export function sendCommand(line: string): void {
  const [, name, arg] = /^([^ ]*) ?(.*)$/s.exec(line)!;
  const request = ['c2s_gm_command_request', { name, arg }] as const;
  if (FIGHT_COMMANDS.includes(name!)) GameData.BattleFieldProxy.requestBattle(BattleType.PK, ...request);
  else SocketManager.sendMsg(...request);
}

/** One "name:id" line for each item or piece of equipment whose name contains the keyword. */
export function listTemplates(keyword: string): string {
  const { items, equipment_basics } = GameData.tables;
  return [...items.items.values(), ...equipment_basics.templates.values()]
    .filter(({ name }) => name.includes(keyword))
    .map(({ name, id }) => `${name}:${id}`)
    .join('\n');
}
