// A registry of node classes by name, for layouts and pools.
import type { Node } from '../display/node.ts';

export type NodeClass<N extends Node = Node> = new () => N;

const classes = new Map<string, NodeClass>();
const names = new Map<unknown, string>();

/** Registers a class, replacing any earlier one of the same name. */
export function registerClass(name: string, cls: NodeClass): void {
  classes.set(name, cls);
  names.set(cls, name);
}

export const findClass = (name: string): NodeClass | undefined => classes.get(name);

/** The name that a class was registered under, or else its own name. */
export const nameOf = (cls: { readonly name: string }): string => names.get(cls) ?? cls.name;
