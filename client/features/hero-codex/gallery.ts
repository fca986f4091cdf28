/*
 * Gives the gallery this feature's three screens, with `tabs` off for `HeroListView`.
 */
import type { Gallery } from '../../../tests/gallery/types.ts';

export const gallery: Gallery = {
  screens: { ManualEntranceView: {}, HeroManualView: {}, HeroListView: { tabs: false } },
};
