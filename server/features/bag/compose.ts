import { MessageEventID } from '../../../common/enums/inbox.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import type { TreasureKind } from '../../../common/rules/equipment-best.ts';
import type { Player } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';
import { announce } from '../inbox/notices.ts';

const SSR_QUALITY = 3;

/** `functionID` names the place in the news: "宝物合成" and "宠物合成" of the function table. */
const KINDS = {
  talismans: { table: 'magic_equip', news: MessageEventID.RARE_TALISMAN, functionID: 634 },
  pets: { table: 'pet_equip', news: MessageEventID.RARE_PET, functionID: 645 },
} as const;

/** Makes a talisman or a pet of its pieces, and returns the fields of the reply. */
export function compose(player: Player, kind: TreasureKind, config_id: number) {
  const { table, news, functionID } = KINDS[kind];
  const { openLv, templates } = player.tables[table];
  const { pieceID, pieceNum, quality } = templates.get(config_id) ?? refuse(MSG_ERROR_CODE.eEC_Item_ConfigNotFound);
  if (player.lv < openLv) refuse(MSG_ERROR_CODE.eEC_LessLevel);
  const gain = [{ id: config_id, amount: 1 }];
  player
    .take([{ id: pieceID, amount: pieceNum }])
    .checkRoom(gain)
    .give(gain);
  if (quality === SSR_QUALITY) announce(player, news, functionID, config_id);
  return { config_id, serial_id: player.record.lastSerial };
}
