// What the operator console does: commands to the server, and the ids to write in them.
import { GameData } from '../../app/GameData.ts';
import { SocketManager } from '../../net/SocketManager.ts';

/** "add_item 600040 1000": the name, then its argument as it stands. */
export function sendCommand(line: string): void {
  const [, name, arg] = /^([^ ]*) ?(.*)$/s.exec(line)!;
  SocketManager.sendMsg('c2s_gm_command_request', { name, arg });
}

/** The items and equipment whose names hold the keyword, each with its id; all of them for an empty one. */
export function listTemplates(keyword: string): string {
  const { items, equipment_basics } = GameData.tables;
  return [...items.items.values(), ...equipment_basics.templates.values()]
    .filter(({ name }) => name.includes(keyword))
    .map(({ name, id }) => `${name}:${id}`)
    .join('\n');
}
