import type { Node } from '../display/node.ts';

/** The number in a child's name such as "item3", by which tab bars and stacks find their items; else undefined. */
export function itemNumber(node: Node): number | undefined {
  const number = /^item(\d+)$/.exec(node.name)?.[1];
  return number === undefined ? undefined : Number(number);
}
