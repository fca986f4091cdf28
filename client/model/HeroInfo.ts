import type { hero_data } from '../../common/messages.ts';
import { canReborn, refuseBreak, refuseLevel, refuseStar } from '../../common/rules/hero-growth.ts';
import { GameData } from '../app/GameData.ts';
import type { Callback } from '../engine/core/handler.ts';
import { isAllowed } from './isAllowed.ts';
import { player } from './player.ts';
import { RoleInfo } from './RoleInfo.ts';

/** A hero that a player owns. */
export class HeroInfo extends RoleInfo {
  static from(data: hero_data): HeroInfo {
    return new HeroInfo(data.id ?? 0).update(data);
  }

  /** Copies the fields that a server message contains, and keeps the others. */
  update(data: hero_data): this {
    this.lv = data.lev ?? this.lv;
    this.star = data.star ?? this.star;
    this.talismanID = data.magic_equip_serial_id ?? this.talismanID;
    this.petID = data.pet_serial_id ?? this.petID;
    this.breakStep = data.break_step ?? this.breakStep;
    return this;
  }

  // Each `can…` method says whether the player may upgrade the hero now. `showAlert` tells the player why not, and
  // `okHandler` runs after the player has bought what was missing.

  canUpgradeLV(showAlert = false, okHandler?: Callback): boolean {
    return isAllowed(refuseLevel(GameData.tables, player, this), showAlert, okHandler);
  }

  canUpgradeStar(showAlert = false, okHandler?: Callback): boolean {
    return isAllowed(refuseStar(GameData.tables, player, this), showAlert, okHandler);
  }

  canBreak(showAlert = false, okHandler?: Callback): boolean {
    return isAllowed(refuseBreak(GameData.tables, player, this), showAlert, okHandler);
  }

  canReborn(): boolean {
    return canReborn(player, this);
  }
}
