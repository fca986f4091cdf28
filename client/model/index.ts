// The signed-in player's models, which every feature reads:
//
//   GameData.UserProxy.userInfo      level, gold, diamonds, name …; `hasLv` tells whether a feature is unlocked
//   GameData.ItemProxy               item counts, affordability checks, and the queue of reward popups
//   GameData.RoleProxy               the heroes: `getHero(id)` has their statistics and tells what can be upgraded
//   GameData.HeroDetailProxy         the hero that the hero screens show, and the sorted list of all heroes
//   GameData.BattleArrayProxy        the formations and the assistants
//   GameData.FriendProxy             other players: `getOrCreatePlayer(id).showIn(row, fill)`
//   GameData.StepProxy               level-ups, which are shown at once and sent in batches
//
// Costs, statistics and limits are rules in common/. They read the player's state from `player`.
import type { Feature } from '../app/feature.ts';
import { commands } from './commands.ts';
import { HeroDetailProxy } from './HeroDetailProxy.ts';
import { HeroFetterProxy } from './HeroFetterProxy.ts';
import { ItemProxy } from './ItemProxy.ts';
import { NameProxy } from './NameProxy.ts';
import { RenameProxy } from './RenameProxy.ts';
import { RoleProxy } from './RoleProxy.ts';
import { StepProxy } from './StepProxy.ts';
import { UserProxy } from './UserProxy.ts';

export const model: Feature = {
  services: [UserProxy],
  proxies: [ItemProxy, StepProxy, RoleProxy, HeroFetterProxy, HeroDetailProxy, NameProxy, RenameProxy],
  commands,
};
