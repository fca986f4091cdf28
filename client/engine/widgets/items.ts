import type { Node } from '../display/node.ts';

/** The number in "item3", by which tab bars and stacks know their parts. None for anything else that they hold. */
export function itemNumber(node: Node): number | undefined {
  const number = /^item(\d+)$/.exec(node.name)?.[1];
  return number === undefined ? undefined : Number(number);
}
