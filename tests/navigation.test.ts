// A player of level 80 in a family opens every screen that the home and its menus lead to, and comes back. Then he
// takes all that is free.
// It runs in the gallery's page, whose clock is much faster than real time; see gallery/navigation.ts.
import { afterAll, expect, test } from 'vitest';
import { DungeonType } from '../common/enums/battle.ts';
import { SystemID } from '../common/ids.ts';
import { DAY, HOUR, MINUTE } from '../common/time.ts';
import { checkedTables } from '../content/check.ts';
import type { PlayerProfile } from '../server/core/player-profile.ts';
import { SMALL } from './driver.ts';
import type { navigation } from './gallery/navigation.ts';
import { GalleryRunner } from './gallery/runner.ts';
import { OPENING_TIME } from './gallery/types.ts';

/**
 * Runs journeys through the game inside a browser page while the expectations stay in the test
 * process. `play` opens a page for each test, begins the game with a given player and time, and
 * hands the journey a walker whose calls are forwarded into the page. Most tests loop over tables
 * that pair a way in with the place it should lead to, compare that with `whereAmI`, and go back
 * so that the next round starts from home. Soft expectations let such a loop finish and report all
 * its misses together.
 */
type Navigation = typeof navigation;
/** The page's functions, called from here. */
type Walker = {
  /**
   * Each call crosses into the page, so its result comes as a promise. `Awaited` unwraps functions
   * that are asynchronous already, which avoids a promise within a promise in the type.
   */
  [N in keyof Navigation]: (...args: Parameters<Navigation[N]>) => Promise<Awaited<ReturnType<Navigation[N]>>>;
};

/**
 * One day after the opening. EVENING adds 6 hours and 1 minute to reach 18:01, so the opening
 * itself is at 12:00.
 */
const NOON = OPENING_TIME + DAY;
/** 18:01 of the server's second day, when the banquet is served and the world boss is awake. */
const EVENING = NOON + 6 * HOUR + MINUTE;
const { NORMAL, ELITE, EQUIP, SOUL } = DungeonType;
/**
 * Level and family matter to the tables below: without a family function 802 is refused, and pets
 * open only at level 33. `as const` keeps 'member' a literal type, as a profile needs.
 */
const veteran = {
  lv: 80,
  family: 'member',
  checkpointsWon: { [NORMAL]: 150, [ELITE]: 60, [EQUIP]: 20, [SOUL]: 20 },
} as const;

/**
 * One runner serves the whole file, while every `play` gets a page of its own, so no test inherits
 * another's progress.
 */
const runner = await GalleryRunner.start();
afterAll(() => runner.close());

/**
 * Resolves once the journey is over and the page's log has proved empty. A journey can therefore
 * fail after its last step, because of something the page logged on the way.
 */
function play(player: Partial<PlayerProfile>, time: number, journey: (walker: Walker) => Promise<void>): Promise<void> {
  return runner.withPage(SMALL, async page => {
    // The callback runs in the page and can't see variables of this process, so the name and the
    // arguments travel as one serialised tuple. Arguments and results must therefore be plain
    // data.
    const call = (name: keyof Navigation, args: unknown[]) =>
      page.evaluate(([name, args]) => Reflect.apply(gallery.navigation[name], undefined, args), [name, args] as const);
    // The target is empty, and every property read yields a function that forwards its own name.
    // That holds for `then` as well, so pass the walker as an argument and never await it or
    // return it from an async function.
    const walker = new Proxy({} as Walker, {
      get:
        (_, name: keyof Navigation) =>
        (...args: unknown[]) =>
          call(name, args),
    });
    await walker.begin(player, time);
    await journey(walker);
    // Taking the log last covers the whole journey, including `begin`.
    expect(await page.evaluate(() => gallery.takeLogged())).toEqual([]);
  });
}

/** Where function ids lead, in the words of `whereAmI`. All other ids lead nowhere. */
const destinations: Record<string, readonly number[]> = {
  AdventureView: [110, 130],
  WorkView: [120],
  ShopView: [140],
  'ShopView:1': [150],
  'ActivityView MonthCardView': [141, 142],
  // The page of 162 is never listed, so the hub opens on its first page.
  'ActivityView SignInView': [160, 161, 162],
  ShareView: [163],
  'ActivityView FirstRechargeView': [164],
  'ActivityView LevelGiftView': [165],
  ServerOpenTargetView: [166],
  'ActivityView GetPowerView': [167],
  'ActivityView GrowFundView': [169],
  'ActivityView VipView': [191, 192, 193],
  'ActivityView ActivationCodeView': [700],
  // The recurring runs of 172, 174 and 175 begin after the first week; until then the hub opens on its first page.
  'TimeActivityView ContinuityRechargeView': [171, 172, 174, 175, 177],
  'TimeActivityView AddRechargeView': [178],
  'TimeActivityView TimeLimitBuyView': [173, 179],
  'TimeActivityView AddConsumeView': [181],
  'TimeActivityView DailyConsumeView': [182],
  'TimeActivityView VitalityRebateView': [176, 183],
  'MessageView:1': [180],
  ChatView: [190],
  'DailyView:1 AchievementView': [211],
  'DailyView TaskView': [212],
  FortuneView: [220],
  BagView: [230, 331, 621],
  'FriendView:1': [241],
  DrawView: [250, 251, 252],
  RaceView: [260],
  PlanetMapView: [320, 330],
  'PlanetMapView:1': [321],
  EquipDungeonView: [322],
  SoulDungeonView: [323],
  DreamLandView: [327],
  PlanetAdventureView: [328],
  HeroDetailView: [580, 581, 584, 610, 620, 630, 631, 642],
  'RecycleHeroView:1': [582],
  RecycleHeroView: [636],
  'RecycleMagicEquipView:1': [632],
  RecycleMagicEquipView: [633],
  'RecyclePetView:1': [643],
  RecyclePetView: [644],
  HeroShopView: [583],
  EquipShopView: [622],
  TalismanShopView: [635],
  PetShopView: [646],
  ResonateView: [585],
  'TalismanListView:1': [634],
  'PetListView:1': [645],
  ReviseNameView: [640],
  FamilyView: [800],
  FamilyShopView: [801],
  'FamilyView FamilyDungeonView': [802],
  '"游戏后台赠送。"': [170],
  '"完成主线任务可获得该物品。"': [210],
  '"在自己家园收获奇遇礼物可获得。"': [240],
  '"参与家园BOSS可获得。"': [242],
};
/**
 * Gives the first place whose list holds the id: 161 gives 'ActivityView SignInView'. An unlisted
 * id gives an empty string, which is also what `whereAmI` says at home.
 */
const destinationOf = (id: number) => Object.keys(destinations).find(place => destinations[place]!.includes(id)) ?? '';

test('every function id leads to its screen and tab, says whether it did, and has a way home', () =>
  play(veteran, EVENING, async walker => {
    // The ids come from the game and not from the table, so an id that opens a screen without
    // being listed above fails here.
    for (const id of await walker.functionIds()) {
      const isOpening = await walker.followFunction(id);
      const place = destinationOf(id);
      // A screen's name starts with a letter, a message with a quotation mark, and nowhere is
      // empty. So the pattern expects true for 'WorkView' and false for the message of 170 and for
      // ids that lead nowhere.
      expect.soft([await walker.whereAmI(), isOpening], `function ${id}`).toEqual([place, /^\w/.test(place)]);
      // 191, 192 and 193 share one screen, so the place alone can't show which privilege level was
      // chosen.
      if (id === 191) expect(await walker.text('VipView.lab_type')).toBe('VIP6特权');
      await walker.goBack();
    }
  }));

test('the sources of items lead to their screens, and in a dungeon to a checkpoint that gives the item', () =>
  play(veteran, EVENING, async walker => {
    const sources = await walker.itemSources();
    // Maps the function id of a source to the type of dungeon it stands for. Its keys also serve
    // as the test of whether a source is a dungeon at all.
    const dungeons: Record<number, number> = { 320: NORMAL, 321: ELITE, 322: EQUIP, 323: SOUL };
    // Any win in a dungeon may bring an exchange token, so no checkpoint is the one to look at.
    const tokens = checkedTables().tables.global_shop.tokens.map(({ id }) => id);
    // Covers every pair of dungeon and item, whereas the loop below opens just one source for each
    // function id.
    for (const { id, itemID } of sources.filter(({ id, itemID }) => id in dungeons && !tokens.includes(itemID))) {
      expect.soft(await walker.dungeonGives(dungeons[id]!, itemID), `item ${itemID} in ${id}`).toBe(true);
    }
    // From an item these two ids go one screen further than in `destinations`: a dungeon opens
    // above the planet map. They take precedence over `destinationOf` below.
    const ladders: Record<number, string> = { 320: 'PlanetMapView DungeonView', 321: 'PlanetMapView:1 DungeonView' };
    // A Map keeps one value for each key, the last one set, so each function id is followed once,
    // with the last item that names it.
    for (const { id, itemID, index } of new Map(sources.map(source => [source.id, source])).values()) {
      await walker.followSource(itemID, index);
      const place = ladders[id] ?? destinationOf(id);
      // The item's popup stays unless a screen opens.
      const expected = /^\w/.test(place) ? place : `GetItemTipView ${place}`.trim();
      // With a message the popup's name comes first, as in 'GetItemTipView "…"'. With no
      // destination the trim leaves plain 'GetItemTipView'.
      expect.soft(await walker.whereAmI(), `source ${id} of item ${itemID}`).toBe(expected);
      if (id in dungeons) expect.soft(await walker.pointsAtSource(itemID), `item ${itemID} in ${id}`).toBe(true);
      await walker.goBack();
    }
  }));

const ROWS = 'MainActivityMenuView';
/**
 * Maps the control to tap at home to the place it must open. The empty place of `btn_home` means
 * that the player is still at home.
 */
const entries: Record<string, string> = {
  [`${ROWS}.btn_worldboss`]: 'WorldBossView',
  [`${ROWS}.btn_getPower`]: 'ActivityView GetPowerView',
  [`${ROWS}.btn_active`]: 'ActivityView SignInView',
  [`${ROWS}.btn_task`]: 'DailyView TaskView',
  [`${ROWS}.btn_fortune`]: 'FortuneView',
  [`${ROWS}.btn_ranking`]: 'RankingView',
  [`${ROWS}.btn_limitDraw`]: 'LimitDrawView',
  [`${ROWS}.btn_timeActivity`]: 'TimeActivityView ContinuityRechargeView',
  [`${ROWS}.btn_serverOpen`]: 'ServerOpenTargetView',
  [`${ROWS}.btn_firstRecharge`]: 'ActivityView FirstRechargeView',
  [`${ROWS}.btn_vip`]: 'ActivityView MonthCardView',
  [`${ROWS}.btn_collect`]: 'ActivityView CollectView',
  [`${ROWS}.btn_limitShop`]: 'LimitShopView',
  'HomeView.btn_family': 'ActivityDungeonView',
  'HomeView.btn_shop': 'ShopEntranceView',
  'HomeView.btn_work': 'WorkView',
  'HomeView.btn_mail': 'MessageView',
  'HomeView.btn_adventure': 'PlanetMapView',
  'HomeView.btn_bar': 'DrawView',
  'HomeView.btn_arena': 'RaceView',
  'HomeView.btn_unknown': 'AdventureView',
  'HomeView.btn_tree': 'FamilyView',
  'MainMenuView.btn_home': '',
  'MainMenuView.btn_battlearray': 'BattleArrayView',
  'MainMenuView.btn_herolist': 'HeroDetailView',
  'MainMenuView.btn_bag': 'BagView',
  'MainMenuView.btn_friend': 'FriendView:1',
  'MainView.box_avatar': 'SettingView',
  'MainView.lab_vip': 'ActivityView VipView',
  'MainView.box_topmenu.btn_additem1': 'ShopView:1',
  'MainView.box_topmenu.btn_additem2': 'VitalityLessView',
  'MainView.box_chat.img_chat': 'ChatView',
};
/**
 * The order is that of the buttons in the more menu, since the test uses each position as the
 * button's index. `MORE` further down relies on the same positions: 1 is the mail, 5 the family.
 */
const moreEntries = [
  ...['RecycleEntranceView', 'MessageView', 'RankingView', 'ManualEntranceView', 'StrongerView'],
  ...['FamilyView', 'TalismanListView', 'PetListView', 'ServiceView', 'SettingView'],
];

/**
 * Must start at home and returns there, whether or not the place was right, so one wrong entry
 * doesn't derail those after it. The last tap names the entry in the report.
 */
async function checkEntry(walker: Walker, taps: string[], place: string): Promise<void> {
  await walker.tap(...taps);
  expect.soft(await walker.whereAmI(), taps.at(-1)).toBe(place);
  await walker.goBack();
}

test('every house and every entry of the menus and rows opens its screen, and has a way home', () =>
  play(veteran, EVENING, async walker => {
    for (const [entry, place] of Object.entries(entries)) await checkEntry(walker, [entry], place);
    for (const [index, place] of moreEntries.entries()) {
      await checkEntry(walker, ['MoreView.btn_more', `MoreView.list_functionBtn[${index}]`], place);
    }

    // The service button is absent for this player, but the test of the third week finds it.
    expect(await walker.isThere(`${ROWS}.btn_service`)).toBe(false);
    // Comes after the loop over `entries`, which still needs `btn_vip`: the recharge removes that
    // button, and the daily gifts are then reached through `btn_limitBuy`.
    await walker.command('recharge 9 1');
    expect(await walker.whereAmI()).toContain('充值成功');
    await walker.goBack();
    expect(await walker.isThere(`${ROWS}.btn_vip`)).toBe(false);
    await checkEntry(walker, [`${ROWS}.btn_limitBuy`], 'ActivityView DailyGiftView');
  }));

test('the daily tasks come back only from where they led, and no hint points at a closed planet', () =>
  play({ lv: 20, checkpointsWon: { [NORMAL]: 3 } }, NOON, async walker => {
    await walker.tap(`${ROWS}.btn_task`);
    // The button below is found by position alone, so the title first makes sure that row 3 still
    // is the adventure task.
    expect(await walker.text('TaskView.list_task[3].lab_title')).toBe('冒险达人');
    await walker.tap('TaskView.list_task[3].btn_go');
    expect(await walker.whereAmI()).toBe('AdventureView');
    await walker.followFunction(321);
    // The second check gives this one its meaning: the same hint does appear on tab 0, so its
    // absence on tab 1 isn't just a hint that never shows.
    expect(await walker.hintsAfter('PlanetMapView.tab_type[1]')).not.toContain('box_planet');
    expect(await walker.hintsAfter('PlanetMapView.tab_type[0]')).toContain('box_planet');
    // Now the adventure is opened from home and not from the tasks, so going back must end at home
    // instead of at the task list.
    await walker.tap('MainMenuView.btn_back', 'HomeView.btn_unknown', 'MainMenuView.btn_back');
    expect(await walker.whereAmI()).toBe('');
  }));

test('in the third week a player of level 25 without a family has other entries', () =>
  play({ lv: 25 }, NOON + 14 * DAY, async walker => {
    // Array elements are evaluated from left to right, so the function has been followed by the
    // time the place is read.
    expect([await walker.followFunction(802), await walker.whereAmI()]).toEqual([false, '"尚未加入家族"']);
    expect([await walker.followFunction(645), await walker.whereAmI()]).toEqual([false, '"宠物33级开启"']);
    // In the first week 175 leads to the hub's first page. Fourteen days after NOON its run has
    // begun, and it leads to a page of its own.
    await walker.followFunction(175);
    expect(await walker.whereAmI()).toBe('TimeActivityView DailyConsumeView');
    await walker.goBack();

    // In this week the shop's entry is a different button, `btn_limitShop1`, while the screen
    // behind it is the same.
    expect(await walker.isThere(`${ROWS}.btn_limitShop`)).toBe(false);
    await checkEntry(walker, [`${ROWS}.btn_limitShop1`], 'LimitShopView');
    await checkEntry(walker, [`${ROWS}.btn_service`], 'ServiceView');
    await checkEntry(walker, ['HomeView.btn_tree'], 'FamilyListView');
  }));

/** Taps that take what is free behind an entry. One that ends in "*" is repeated for as long as its control is there. */
type Round = readonly string[];
/**
 * All the elements are the same array, which does no harm because rounds are read-only.
 */
const times = (count: number, round: Round): Round[] => Array(count).fill(round);
const inDungeonHub = (index: number, ...taps: Round) => [`ActivityDungeonView.list_dungeon[${index}]`, ...taps];
/**
 * Moves the hub by one page. Every round enters the hub anew from home, so the taps count from the
 * page it opens on: three of them reach the VIP page.
 */
const nextPage = 'ActivityView.box_menu.btn_right';
const nextActivity = 'TimeActivityView.box_menu.btn_right';

/** What is free behind each entry. Its dot or ring must stand before every round and be gone after the last. */
const freeThings: Record<string, readonly Round[]> = {
  [`${ROWS}.btn_getPower`]: [['GetPowerView.btn_get']],
  [`${ROWS}.btn_collect`]: [['CollectView.btn_send']],
  [`${ROWS}.btn_fortune`]: times(2, ['FortuneView.btn_draw']),
  [`${ROWS}.btn_limitDraw`]: [['LimitDrawView.btn_buy']],
  [`${ROWS}.btn_active`]: [
    ['SignInView.list_day[0].btn_getreward'],
    [nextPage, 'LevelGiftView.list_levelgift[0].btn_getreward*'],
    [nextPage, nextPage, nextPage, 'VipView.btn_get'],
  ],
  'HomeView.btn_work': [['WorkView.btn_getreward']],
  'HomeView.btn_mail': [['MessageView.btn_add']],
  'HomeView.btn_shop': Object.entries({ 1: 'Equip', 2: 'Hero', 4: 'Talisman', 5: 'Pet' }).map(([index, kind]) => [
    `ShopEntranceView.list_shop[${index}]`,
    `${kind}ShopView.btn_refresh*`,
  ]),
  'HomeView.btn_arena': times(5, ['RaceView.list_ranking[7].box_figure.img_hero']),
  'HomeView.btn_family': [
    ...times(8, inDungeonHub(0, 'EquipDungeonView.list_checkPoint[29].btn_quick')),
    ...times(5, inDungeonHub(1, 'SoulDungeonView.list_checkPoint[19].btn_quick')),
    inDungeonHub(3, 'DreamLandView.btn_go', 'DreamLandPromptView.btn_confirm'),
    inDungeonHub(4, 'PlanetAdventureView.btn_reset', 'AlertView.btn_confirm'),
    inDungeonHub(
      5,
      'GrabbingMineView.btn_pageLast',
      'GrabbingMineView.box_mine0',
      'GrabbingMineMessageView.btn_grabbing',
    ),
  ],
  [`${ROWS}.btn_timeActivity`]: [
    [nextActivity, nextActivity, nextActivity, 'VitalityRebateView.list_reward[0].btn_getreward*'],
  ],
  [`${ROWS}.btn_serverOpen`]: [0, 1, 2].map(index => [
    `ServerOpenTargetView.list_type[${index}].btn_type`,
    'ServerOpenTargetView.list_rewards[0].btn_getreward*',
  ]),
  'HomeView.btn_bar': [['DrawView.list_draw[0]'], ['DrawView.list_draw[1]']],
};

// The spread replaces `checkpointsWon` as a whole, so the veteran's 150 normal wins are gone and
// just one win each in the equipment and soul dungeons remains.
test('dots and rings go as a player takes all that is free, and the daily ones are back next day', () =>
  play({ ...veteran, riches: false, checkpointsWon: { [EQUIP]: 1, [SOUL]: 1 } }, NOON, async walker => {
    // Prefixes each mark with its view, so that the names compare directly with the keys of
    // `freeThings`.
    const marked = async () => [
      ...(await walker.marks('HomeView')).map(name => `HomeView.${name}`),
      ...(await walker.marks(ROWS)).map(name => `${ROWS}.${name}`),
    ];
    // A free draw reports itself as a change whenever it is found, which must not keep the dots busy.
    expect.soft(await walker.countIdleRefreshes()).toBeLessThan(5);
    // Vitality that is spent earns a rebate among the time-limited activities.
    await walker.give(SystemID.VITALITY, -100);
    // The vitality has to be spent before this loop, or the round of the rebate would find no mark
    // to start from.
    for (const [entry, rounds] of Object.entries(freeThings)) {
      for (const round of rounds) {
        // The mark must outlast every round but the last. The family's entry has 8 + 5 + 3 = 16
        // rounds, so it is checked sixteen times before it may go out.
        expect.soft(await marked(), `before ${round}`).toContain(entry);
        await walker.tap(entry);
        // A trailing "*" is cut off before the path is used, and the control is tapped until it is
        // gone. Any other step is a single tap.
        for (const tap of round) await (tap.endsWith('*') ? walker.tapWhileThere(tap.slice(0, -1)) : walker.tap(tap));
        await walker.goBack();
      }
      expect.soft(await marked()).not.toContain(entry);
    }

    await walker.tap(`${ROWS}.btn_task`);
    await walker.tapWhileThere('TaskView.list_task[0].btn_get');
    await walker.goBack();
    // The dot stays after the first task is claimed, as achievements are waiting behind the same
    // entry; it goes once they are claimed too.
    expect.soft(await marked()).toContain(`${ROWS}.btn_task`);
    await walker.claimAchievements();
    await walker.goBack();
    // An adventure step is paid with what the player has.
    expect.soft(await marked()).toEqual(['HomeView.btn_unknown']);

    await walker.signInAgain(NOON + DAY);
    await walker.goBack();
    // Other marks may be back as well, so this asks only that these two are among them.
    expect(await marked()).toEqual(expect.arrayContaining([`${ROWS}.btn_active`, `${ROWS}.btn_fortune`]));
  }));

const FIRST_WEAPON = 500001;
/** Positions in the more menu. */
const MORE = { mail: 1, family: 5, talismans: 6, pets: 7 };
const inMoreMenu = (entry: number, ...taps: Round) => [
  'MoreView.btn_more',
  `MoreView.list_functionBtn[${entry}]`,
  ...taps,
];

test('the dots of the tree and of the two menus come with what waits, and go when it is done', () =>
  play({ lv: 80, heroes: 6, gear: false, riches: false, family: 'chief' }, NOON, async walker => {
    // This player leaves other free things untaken at home, so just the tree counts there. The
    // result lists home, then the main menu, then the more menu, whose marks are positions;
    // `toEqual` depends on that order.
    const marked = async () => [
      ...(await walker.marks('HomeView')).filter(name => name === 'btn_tree'),
      ...(await walker.marks('MainMenuView')),
      ...(await walker.marksOfMoreMenu()),
    ];
    const visit = async (taps: Round) => {
      await walker.tap(...taps);
      await walker.goBack();
    };
    // Demands exactly the given dots before the visit and none after it. Whatever a step adds must
    // therefore be used up before the next step, or the next comparison fails.
    const clear = async (dots: readonly (string | number)[], taps: Round) => {
      expect(await marked(), `before ${taps}`).toEqual(dots);
      await visit(taps);
      expect(await marked(), `after ${taps}`).toEqual([]);
    };
    const { tables } = checkedTables();

    // Without gold and materials nothing can be raised, and only a newcomer's equipment waits to be put on.
    await walker.dropItems([SystemID.GOLD, ...tables.advanced_lvup.steps.get(FIRST_WEAPON)!.cost!.map(({ id }) => id)]);
    // Uses `visit` because it only prepares: putting the equipment on removes a dot that the exact
    // lists below don't expect.
    await visit(['MainMenuView.btn_herolist', 'HeroDetailView.btn_puton']);
    await clear([MORE.mail], inMoreMenu(MORE.mail, 'MessageView.btn_add'));

    await walker.give(SystemID.GOLD, 10_000);
    expect(await marked()).toEqual(['btn_herolist']);
    // With gold left, the dot of the heroes would stay lit and spoil each exact comparison that
    // follows.
    await walker.dropItems([SystemID.GOLD]);

    // The first tap takes the hero off the formation, the second puts it back.
    const toggleHero = ['MainMenuView.btn_battlearray', 'BattleArrayView.list_hero[4]'];
    // Taking the hero off lights the formation's dot, and the same taps inside `clear` put him
    // back and end it.
    await visit(toggleHero);
    await clear(['btn_battlearray'], toggleHero);

    await walker.command('family_applicants 1');
    await clear(
      ['btn_tree', MORE.family],
      [
        'HomeView.btn_tree',
        'FamilyView.btn_member',
        'FamilyMemberView.item1',
        'FamilyMemberView.list_member[0].btn_confirm',
      ],
    );

    for (const [entry, view, table] of [
      [MORE.talismans, 'TalismanListView', tables.magic_equip],
      [MORE.pets, 'PetListView', tables.pet_equip],
    ] as const) {
      const [template] = table.templates.values();
      // Gives exactly as many pieces as the first template needs, which marks both the bag and the
      // entry of its list.
      await walker.give(template!.pieceID, template!.pieceNum);
      expect(await marked()).toEqual(['btn_bag', entry]);
      // Putting the pieces together moves the dot to the heroes, since the new item can be worn.
      // Wearing it leaves no dot, as the second turn of the loop requires.
      await visit(inMoreMenu(entry, `${view}.item1`, `${view}.list_piece[0].btn_piece`));
      await clear(['btn_herolist'], ['MainMenuView.btn_herolist', 'HeroDetailView.btn_puton']);
    }
  }));
