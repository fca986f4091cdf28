import { HOUR } from '../../../common/time.ts';
import type { Gallery } from '../../../tests/gallery/types.ts';

export const gallery: Gallery = {
  screens: {
    VitalityLessView: {},
    GetPowerView: [{ name: 'lunch' }, { name: 'evening', time: noon => noon + 8 * HOUR }],
  },
};
