// Classes by the names under which layouts, pools and the game's records know them.
import type { Node } from '../display/node.ts';

export type NodeClass<N extends Node = Node> = new () => N;

const classes = new Map<string, NodeClass>();
const names = new Map<unknown, string>();

/** A later class takes the name over. */
export function registerClass(name: string, cls: NodeClass): void {
  classes.set(name, cls);
  names.set(cls, name);
}

export const findClass = (name: string): NodeClass | undefined => classes.get(name);

/** The registered name, or the class's own. */
export const nameOf = (cls: { readonly name: string }): string => names.get(cls) ?? cls.name;
