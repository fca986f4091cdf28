import { FamilyMemberType } from '../../../common/enums/family.ts';
import type { s2c_family_info_ret } from '../../../common/messages.ts';
import type { PlayerId } from '../../../common/player-id.ts';
import { GameData } from '../../app/GameData.ts';
import { Dictionary } from '../../engine/core/dictionary.ts';

export interface FamilyMember {
  type: FamilyMemberType;
  /** The contribution that the member has earned in this family. */
  activeDegree: number;
}

/** The player's own family. The members' profiles are kept by `FriendProxy`. */
export class MyFamilyInfo {
  /** False until the server has sent the family's record. */
  hasData = false;
  id = 0;
  name = '';
  lv = 1;
  activeDegree = 0;
  notice = '';
  /** When the player joined; 0 if unknown. */
  joinTime = 0;
  readonly members = new Dictionary<FamilyMember, PlayerId>();

  get memberCnt(): number {
    return this.members.length;
  }

  initByData({ id = 0, name = '', lv = 1, activity = 0, notice = '', members }: s2c_family_info_ret): void {
    Object.assign(this, { hasData: true, id, name, lv, activeDegree: activity, notice });
    this.members.clear();
    for (const { type = FamilyMemberType.Chief, info } of members) {
      for (const { member = {}, activity_point = 0 } of info) {
        const playerID = member.player_id ?? 0;
        GameData.FriendProxy.getOrCreatePlayer(playerID).initBasicData(member);
        this.members.set(playerID, { type: type as FamilyMemberType, activeDegree: activity_point });
      }
    }
  }
}
