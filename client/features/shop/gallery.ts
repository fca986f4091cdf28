/*
 * Describes how the shop screens are opened for the picture gallery. The set-up first gives the
 * account tokens, then each entry names a screen with optional params and an action to run on it.
 * The pet shop and the flash sale share one purchase step, and the two time-limited shops share
 * one activity type.
 */
import { TimeActivityType } from '../../../common/enums/time-activity.ts';
import type { Gallery, Step } from '../../../tests/gallery/types.ts';
import { UIManager } from '../../ui/UIManager.ts';

const FIRST_WEEK_TOKEN = 601091;
const type = TimeActivityType.Days;

/** Buys a row's goods and closes the reward popup, so that the picture shows sold-out goods. */
const buy =
  (view: string, cell: string): Step =>
  async ({ tap, until, wait }) => {
    await tap(view, `${cell}.btn_buy`);
    await until('GetItemView');
    await wait(1500);
    UIManager.shutdown('GetItemView');
  };

export const gallery: Gallery = {
  setUp: ({ give }) => give(FIRST_WEEK_TOKEN, 120),
  screens: {
    ShopEntranceView: {},
    ShopView: {},
    HeroShopView: {},
    EquipShopView: {},
    TalismanShopView: {},
    PetShopView: { act: buy('PetShopView', 'list_shop[0]') },
    LimitShopView: { params: { type } },
    TimeLimitBuyView: {
      params: { type },
      act: buy('TimeLimitBuyView', 'list_reward[0]'),
    },
  },
};
