// Checks that every place named as a source gives the item, that none is left out while there is room for it, and that
// the dungeons drop everything that equipment needs to step up.
import { DungeonType } from '../common/enums/battle.ts';
import { FunctionId, type FunctionName } from '../common/enums/functions.ts';
import { SystemID } from '../common/ids.ts';
import type { Tables } from '../common/tables.ts';

/** How many sources a popup shows side by side. An item that names fewer must name all that it has. */
const ROOM = 3;

type Rewards = Iterable<{ readonly id: number }>;

const idsIn = (...lists: Rewards[]): number[] => lists.flatMap(list => Array.from(list, ({ id }) => id));
const rewardsIn = (rows: Iterable<{ readonly rewards: Rewards }>) =>
  idsIn(...Array.from(rows, ({ rewards }) => rewards));
const goodsOf = ({ goods }: { readonly goods: ReadonlyMap<number, { readonly itemID: number }> }) =>
  Array.from(goods.values(), ({ itemID }) => itemID);

function dungeonGifts({ chapter }: Tables, type: DungeonType): number[] {
  const { drops, checkPoint, chapter: chapters } = chapter.dungeons.get(type)!;
  return idsIn(
    drops,
    ...[...checkPoint.values()].flatMap(({ fixedReward, rewards }) => [fixedReward, ...rewards.values()]),
    ...[...chapters.values()].flatMap(({ starRewardConfig }) => [...starRewardConfig.values()]),
  );
}

/** The heroes that a park's visitor may meet. */
function drawnHeroes({ recruit, hero }: Tables) {
  const qualities = [...recruit.recruits.values()].flatMap(({ chances }) => chances.map(({ quality }) => quality));
  const gifts = idsIn(recruit.giftHeroes);
  return [...hero.information.values()].filter(({ id, quality }) => qualities.includes(quality) && !gifts.includes(id));
}

/** What each source gives, by item id. A place that an item names as its source needs an entry. */
function giftsOf(tables: Tables): Partial<Record<FunctionName, readonly number[]>> {
  const { adventure, achievement, donate, family_chapter: familyDungeon, family_shop: familyShop, hero, lamp } = tables;
  const tokens = idsIn(tables.global_shop.tokens);
  /** A hero that the player already has comes as its souls. */
  const withSouls = (heroIDs: number[]) =>
    heroIDs.flatMap(id => [id, ...idsIn(hero.information.get(id)!.makeupRewards)]);
  const vipGift = (vip: number) => idsIn(tables.vip.rewards.get(vip)!.items);

  return {
    Adventure: [
      SystemID.GOLD,
      ...tokens,
      ...idsIn(...Array.from(adventure.eventGoods.values(), ({ goods }) => goods)),
      ...[...adventure.events.values()].flatMap(({ rewardStatuses }) => rewardsIn(rewardStatuses.values())),
      ...withSouls(lamp.heroes.map(({ hero }) => hero)),
    ],
    Work: rewardsIn(tables.work.rewards.values()),
    Fortune: [SystemID.GOLD],
    Recharge: [SystemID.MONEY],
    BuyMonthCard: [SystemID.VIP],
    Vip6Gift: vipGift(6),
    Vip8Gift: vipGift(8),
    Vip10Gift: vipGift(10),
    FriendGift: idsIn(tables.friend.rewardItem),
    GetPower: idsIn(tables.everyday_get_power.reward),
    SignIn: idsIn(...tables.sign.dailyReward.values(), ...tables.sign.totalReward.values()),
    DailyTask: rewardsIn(tables.mission.tasks.values()),
    Achievement: rewardsIn([...achievement.achievements.values(), ...achievement.points.values()]),
    Draw: [
      ...idsIn(...Array.from(tables.recruit.recruits.values(), ({ chances }) => chances)),
      ...withSouls(idsIn(drawnHeroes(tables))),
    ],

    NormalDungeon: [...tokens, ...dungeonGifts(tables, DungeonType.NORMAL)],
    EliteDungeon: [...tokens, ...dungeonGifts(tables, DungeonType.ELITE)],
    EquipDungeon: [...tokens, ...dungeonGifts(tables, DungeonType.EQUIP)],
    SoulDungeon: [...tokens, ...dungeonGifts(tables, DungeonType.SOUL)],
    ChapterStarBox: [...tables.chapter.dungeons.values()].flatMap(({ chapter }) =>
      [...chapter.values()].flatMap(({ reward }) => idsIn(...reward.values())),
    ),
    DreamLand: dungeonGifts(tables, DungeonType.DRAEM),
    PlanetAdventure: dungeonGifts(tables, DungeonType.PLANET),

    Shop: goodsOf(tables.shop),
    HeroShop: goodsOf(tables.hero_shop),
    EquipShop: goodsOf(tables.equip_shop),
    TalismanShop: goodsOf(tables.magic_equip_shop),
    PetShop: goodsOf(tables.pet_equip_shop),

    EquipResolve: idsIn(tables.equip_resolve.makeUp),
    HeroPieceResolve: idsIn(...Array.from(tables.hero_soul_resolve.resolve.values(), ({ extraReward }) => extraReward)),
    TalismanResolve: idsIn(...tables.magic_equip_resolve.extraReward.values()),
    PetResolve: idsIn(...tables.pet_resolve.extraReward.values()),
    TalismanCombine: idsIn(tables.magic_equip.templates.values()),
    PetCombine: idsIn(tables.pet_equip.templates.values()),

    Family: [
      SystemID.FamilyContribution,
      ...[...donate.progress.values()].flatMap(byLevel => idsIn(...byLevel.values())),
    ],
    FamilyShop: [...familyShop.fixed.values(), ...familyShop.random.values()].map(({ item }) => item.id),
    FamilyDungeon: [
      SystemID.FamilyContribution,
      ...idsIn(...Array.from(familyDungeon.chapter.values(), ({ boxItems }) => boxItems)),
      ...[...familyDungeon.checkpoint.values()].flatMap(({ challengeAward, killAward }) =>
        idsIn(challengeAward, killAward),
      ),
    ],
  };
}

export function itemSourceFaults(tables: Tables): string[] {
  const { items, hero, magic_equip, pet_equip, advanced_lvup } = tables;
  // Talismans and pets are put together from pieces, so a place that gives the pieces gives the whole.
  const wholes = new Map(
    [magic_equip, pet_equip].flatMap(({ templates }) =>
      Array.from(templates.values(), ({ id, pieceID }) => [pieceID, id]),
    ),
  );
  const gifts = new Map(
    Object.entries(giftsOf(tables)).map(([name, ids]) => [
      name,
      new Set(ids.flatMap(id => [id, wholes.get(id) ?? id])),
    ]),
  );
  const names = Object.keys(FunctionId) as FunctionName[];
  const gives = (name: FunctionName, id: number) => gifts.get(name)?.has(id);

  const rows = [items.items, hero.information, magic_equip.templates, pet_equip.templates];
  const sourceFaults = rows
    .flatMap(each => [...each.values()])
    .flatMap(({ id, sources }) => {
      const isNamed = (name: FunctionName) => sources.some(({ systemModule }) => systemModule === FunctionId[name]);
      return names.flatMap(name => {
        if (isNamed(name)) return gives(name, id) ? [] : `${id}: its source ${name} never gives it`;
        return sources.length < ROOM && gives(name, id) ? `${id}: it leaves out its source ${name}` : [];
      });
    });

  const materials = new Set([...advanced_lvup.steps.values()].flatMap(({ cost }) => idsIn(cost)));
  const dungeons = ['NormalDungeon', 'EliteDungeon', 'EquipDungeon', 'SoulDungeon'] as const;
  const unobtainable = [...materials]
    .filter(id => !dungeons.some(name => gives(name, id)))
    .map(id => `advanced_lvup: material ${id} drops in no dungeon`);
  return [...sourceFaults, ...unobtainable];
}
