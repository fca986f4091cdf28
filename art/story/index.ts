// The opening story: its film, and the pictures of the screen that plays it.
import { atlas } from '../kit/atlas.ts';
import { block, flat } from '../kit/draw.ts';
import { picture } from '../kit/picture.ts';
import type { Products } from '../kit/product.ts';
import { withFile } from '../kit/puppet.ts';
import { wash } from '../parts/landscape.ts';
import { film } from './film.ts';
import { DARKNESS } from './scenery.ts';

/**
 * Builds the film first, since its one result supplies both the movie file and the atlas saved
 * with it. The second atlas holds two strips 8 wide: plain DARKNESS, and DARKNESS fading in from
 * clear at the top through 0.55 to 0.8 at the bottom.
 */
export const products: Products = () => {
  const { file, pictures } = film();
  const shade = wash([0, DARKNESS, 0], [0.35, DARKNESS, 0.55], [1, DARKNESS, 0.8]);
  return [
    withFile(
      'res/storyani/output/storyani.swf',
      file,
      atlas('storyani', pictures, { scale: 1.25, onePage: true, mipmaps: true, quality: 84 }),
    ),
    atlas('beginnerstory', {
      night: picture(8, 8, flat(block(0, 0, 8, 8, 0), DARKNESS)),
      shade: picture(8, 200, shade.def + flat(block(0, 0, 8, 200, 0), `url(#${shade.id})`)),
    }),
  ];
};
