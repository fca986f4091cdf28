import type { hero_data } from '../../common/messages.ts';
import { canReborn, refuseBreak, refuseLevel, refuseStar } from '../../common/rules/hero-growth.ts';
import { GameData } from '../app/GameData.ts';
import type { Callback } from '../engine/core/handler.ts';
import { isAllowed } from './isAllowed.ts';
import { player } from './player.ts';
import { RoleInfo } from './RoleInfo.ts';

/** A hero that somebody owns. */
export class HeroInfo extends RoleInfo {
  static from(data: hero_data): HeroInfo {
    return new HeroInfo(data.id ?? 0).update(data);
  }

  /** Takes over what a message tells, and leaves the rest. */
  update(data: hero_data): this {
    this.lv = data.lev ?? this.lv;
    this.star = data.star ?? this.star;
    this.talismanID = data.magic_equip_serial_id ?? this.talismanID;
    this.petID = data.pet_serial_id ?? this.petID;
    this.breakStep = data.break_step ?? this.breakStep;
    return this;
  }

  // Whether the player may raise it now. With `showAlert` the player is told why not; `okHandler` tries again once the
  // player has bought what was short.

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
