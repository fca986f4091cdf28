// The clip names of a hero's actions, and their frame ranges for heroes that are movie clips instead of skeletons.

export const HeroAction = {
  IDLE1: 'idle1',
  IDLE2: 'idle2',
  IDLE3: 'idle3',
  IDLE4: 'idle4',
  RUN: 'run',
  STAND: 'stand',
} as const;
export type HeroAction = (typeof HeroAction)[keyof typeof HeroAction];

/** The first and last frame of each action, by the hero's resource id. */
export const heroSWFConfig: Readonly<Record<number, { readonly [A in HeroAction]?: readonly [number, number] }>> = {
  901028: { stand: [0, 29], run: [30, 44], idle1: [45, 174], idle2: [45, 174] },
};
