/** The kinds of tutorial module: framed taps, a dialogue that shows nothing, choosing a name, and the opening story. */
export const GuideType = { Normal: 0, Dialog: 1, Name: 2, BlackScreen: 3 } as const;
export type GuideType = (typeof GuideType)[keyof typeof GuideType];

/** Where a module may begin at a step. `Home` is the home scene with no screen over it, and `Away` is all else. */
export const GuideStart = { Anywhere: 0, Home: 1, Away: 2 } as const;

/** A hint that a screen shows when it is opened with this `guideAction`. */
export const GuideActionCustom = {
  SendVitality: 'SendVitality',
  Favorite: 'Favorite',
  GetEquip: 'GetEquip',
  Equip: 'Equip',
} as const;
export type GuideActionCustom = keyof typeof GuideActionCustom;
