/** The kinds of tutorial module: framed taps, a dialogue that shows nothing, choosing a name, and the opening story. */
export const GuideType = { Normal: 0, Dialog: 1, Name: 2, BlackScreen: 3 } as const;
export type GuideType = (typeof GuideType)[keyof typeof GuideType];

/** Where a module may begin at a step. `Home` is the home scene with no screen over it, and `Away` is all else. */
export const GuideStart = { Anywhere: 0, Home: 1, Away: 2 } as const;
export type GuideStart = (typeof GuideStart)[keyof typeof GuideStart];

/** The tutorial's modules, by the ids under which each player's progress is stored. */
export const GuideId = {
  Story: 200,
  Greeting: 201,
  Naming: 203,
  Briefing: 202,
  FirstFight: 115,
  SecondFight: 116,
  ThirdFight: 117,
  HeroLevels: 113,
  Gear: 108,
  FirstAdventure: 101,
  SecondAdventure: 102,
  ThirdAdventure: 105,
  Rescue: 107,
  NewHeroLevels: 112,
  NewHeroGear: 130,
  Work: 100,
  QuestReward: 109,
  Friends: 132,
  StarBox: 137,
  FirstEliteFight: 127,
  SecondEliteFight: 128,
  ThirdEliteFight: 129,
  EliteQuestReward: 133,
  Recruiting: 110,
  GearStep: 121,
  Arena: 122,
  EquipDungeon: 135,
  SoulDungeon: 136,
} as const;

/**
 * The steps of each module that points at controls, in their order. A step is named after its control, as
 * "screen.control", and the screen binds the control to it with `registerGuide`. One name may serve several steps.
 */
export const guideSteps = {
  FirstFight: ['home.map', 'map.firstPlanet', 'chapter.normal1', 'checkpoint.fight'],
  SecondFight: ['home.map', 'map.firstPlanet', 'chapter.normal2', 'checkpoint.fight'],
  ThirdFight: ['home.map', 'map.firstPlanet', 'chapter.normal3', 'checkpoint.fight', 'chapter.goHome'],
  HeroLevels: ['menu.heroes', 'hero.levels', 'heroLevels.raise', 'heroLevels.raise', 'heroLevels.close'],
  Gear: [
    'menu.heroes',
    'hero.wearBest',
    'hero.strengthen',
    'strengthen.raise',
    'strengthen.raise',
    'strengthen.raise',
    'strengthen.close',
    'hero.close',
  ],
  FirstAdventure: ['home.adventure', 'adventure.walk'],
  SecondAdventure: ['home.adventure', 'adventure.walk'],
  ThirdAdventure: ['home.adventure', 'adventure.walk'],
  Rescue: ['home.adventure', 'adventure.guard', 'rescue.free'],
  NewHeroLevels: [
    'menu.heroes',
    'heroStrip.newHero',
    'hero.levels',
    'heroLevels.raise',
    'heroLevels.raise',
    'heroLevels.close',
  ],
  NewHeroGear: [
    'menu.heroes',
    'heroStrip.newHero',
    'hero.wearBest',
    'hero.strengthen',
    'strengthen.raise',
    'strengthen.raise',
    'strengthen.raise',
    'strengthen.close',
    'hero.close',
    'menu.back',
  ],
  Work: ['home.work', 'work.collect', 'work.close'],
  QuestReward: ['main.quest'],
  Friends: ['menu.friends', 'friends.recommended', 'friends.add', 'friends.close'],
  StarBox: ['home.map', 'map.firstPlanet', 'chapter.starBox'],
  FirstEliteFight: ['home.map', 'map.elite', 'map.firstPlanet', 'chapter.elite1', 'checkpoint.fight'],
  SecondEliteFight: ['home.map', 'map.elite', 'map.firstPlanet', 'chapter.elite2', 'checkpoint.fight'],
  ThirdEliteFight: [
    'home.map',
    'map.elite',
    'map.firstPlanet',
    'chapter.elite3',
    'checkpoint.fight',
    'chapter.close',
    'menu.back',
  ],
  EliteQuestReward: ['main.quest'],
  Recruiting: ['menu.back', 'home.recruiting', 'recruiting.forest', 'recruiting.leave'],
  GearStep: ['menu.heroes', 'hero.weapon', 'equip.stepUp'],
  Arena: ['home.arena', 'arena.opponent'],
  EquipDungeon: ['home.dailyDungeons', 'dailyDungeons.equip', 'equipDungeon.first'],
  SoulDungeon: ['home.dailyDungeons', 'dailyDungeons.soul', 'soulDungeon.first'],
} as const satisfies Partial<Record<keyof typeof GuideId, readonly string[]>>;
export type GuideStep = (typeof guideSteps)[keyof typeof guideSteps][number];

/** A hint that a screen shows when it is opened with this `guideAction`. */
export const GuideActionCustom = {
  SendVitality: 'SendVitality',
  Favorite: 'Favorite',
  GetEquip: 'GetEquip',
  Equip: 'Equip',
} as const;
export type GuideActionCustom = keyof typeof GuideActionCustom;
