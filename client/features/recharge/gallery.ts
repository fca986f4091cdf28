import type { Gallery } from '../../../tests/gallery/types.ts';
import { GameTool } from '../../app/GameTool.ts';

export const gallery: Gallery = {
  screens: {
    VipView: [{}, { name: 'top', params: { vipLevel: 10 } }],
    FirstRechargeView: {},
    MonthCardView: {},
    GrowFundView: {},
    DailyGiftView: {},
    DailyRechargeView: { before: () => Object.assign(GameTool, { EnableTmpDailyGift: false }) },
    // The hub does not list this page, so it is opened by itself.
    RechargeView: { params: { isOpenedByHub: true } },
  },
};
