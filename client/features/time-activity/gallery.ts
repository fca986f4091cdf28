/*
 * Sets up a player who has recharged and then lost some money and vitality, and names the screens
 * to show, one of them after a tap.
 */
import { SystemID } from '../../../common/ids.ts';
import type { Gallery } from '../../../tests/gallery/types.ts';

export const gallery: Gallery = {
  async setUp({ command, give }) {
    await command('recharge 4 1');
    await give(SystemID.MONEY, -550);
    await give(SystemID.VITALITY, -60);
  },
  screens: {
    TimeActivityView: {},
    ContinuityRechargeView: { act: ({ tap }) => tap('ContinuityRechargeView', 'list_type[1].btn_type') },
    FightingTestView: {},
    AddRechargeView: {},
    VitalityRebateView: {},
    DailyConsumeView: {},
    AddConsumeView: {},
  },
};
