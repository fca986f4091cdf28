// Gift codes that players type in. They are listed in gift-codes.json, which is never sent to clients; its `until` is
// the last day on which a code is valid.
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import type { Feature } from '../../core/feature.ts';
import { playerRecord } from '../../core/player.ts';
import { refuse } from '../../core/transaction.ts';
import list from './gift-codes.json' with { type: 'json' };

interface GiftCode {
  code: string;
  gift: number;
  until?: string;
}

const codes = new Map((list as GiftCode[]).map(entry => [entry.code, entry]));
const redeemed = playerRecord('gift codes', () => ({ gifts: [] as number[] }));

export const giftCode: Feature = {
  requests: {
    c2s_get_cdkey_gift_request(player, { cdk = '' }) {
      const { gift, until } = codes.get(cdk.trim()) ?? refuse(MSG_ERROR_CODE.eEC_Cdkey_Invalid);
      const { gifts } = redeemed(player);
      if (gifts.includes(gift)) refuse(MSG_ERROR_CODE.eEC_Cdkey_HasGotGift);
      if (until && player.transaction.now >= Date.parse(`${until}T24:00`)) refuse(MSG_ERROR_CODE.eEC_Cdkey_Expired);
      player.give(player.tables.key.gifts.get(gift)?.giftReward ?? refuse(MSG_ERROR_CODE.eEC_ConfigError));
      gifts.push(gift);
      return { gift_id: gift };
    },
  },
};
