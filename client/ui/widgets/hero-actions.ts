// What heroes do, by the names of their clips; and where it stands on the film of those who are drawn as one.

export const HeroAction = {
  IDLE1: 'idle1',
  IDLE2: 'idle2',
  IDLE3: 'idle3',
  IDLE4: 'idle4',
  RUN: 'run',
  STAND: 'stand',
} as const;
export type HeroAction = (typeof HeroAction)[keyof typeof HeroAction];

/** First and last frames, by the hero's resource. */
export const heroSWFConfig: Readonly<Record<number, { readonly [A in HeroAction]?: readonly [number, number] }>> = {
  901028: { stand: [0, 29], run: [30, 44], idle1: [45, 174], idle2: [45, 174] },
};
