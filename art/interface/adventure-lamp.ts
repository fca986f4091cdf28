// The pictures of the lamp and of the hero rescue.
import type { Atlases } from '../kit/atlas.ts';
import { centred } from '../kit/picture.ts';
import { caption } from '../kit/text.ts';

const title = (words: string) =>
  centred(420, 110, caption(0, 0, words, 64, { fill: '#ffb21f', top: '#fff3a0', drop: 5 }));

export const lampAtlases: Atlases = {
  rescureherotip: { yihuode: title('已获得'), jiejiu: title('解救成功'), xinyinxiong: title('新英雄') },
};
