// The player, what the player has, and the heroes. Everybody reads it:
//
//   GameData.UserProxy.userInfo      level, gold, diamonds, name …; `hasLv` tells whether something is open
//   GameData.ItemProxy               counts of everything, whether it is enough, and `push` for what is new
//   GameData.RoleProxy               the heroes: `getHero(id)` gives their statistics, and whether they can be raised
//   GameData.HeroDetailProxy         the hero whom the hero screens are about, and the order of the others
//   GameData.BattleArrayProxy        who stands where
//   GameData.FriendProxy             other players: `getOrCreatePlayer(id).showIn(row, fill)`
//   GameData.StepProxy               levels that are seen before the server knows of them
//
// Costs, statistics and limits are rules in common/: `player` is what they look at.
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
