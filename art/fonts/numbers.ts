// The bitmap fonts by name. White ones take the colour of their label.
import { INK } from '../kit/draw.ts';
import type { BitmapFont } from './bitmap.ts';
import { itemNameCharacters } from './characters.ts';

const FIGURES = ' 0123456789+-%,./:xX×KMW万亿()';
/** The characters of the sentences about an adventure's boss, and of places in rankings. */
const SENTENCES = '第名关级阶步数／主人,，！!可以解救喵了哦快点击这里当前必出自己未上榜LVlv';

/** The strokes of 万 and 亿 are thickened with the digits, which they stand beside. */
const FAT = 1.4;
const white = {
  size: 40,
  characters: FIGURES,
  fill: '#ffecc9',
  top: '#ffffff',
  outline: 8,
  fat: FAT,
} satisfies BitmapFont;
const colored = (fill: string, top: string, ink = INK) => ({ ...white, fill, top, ink }) satisfies BitmapFont;
/** Numbers that fly over a fight. */
const loud = (fill: string, top: string, ink: string, size = 60) =>
  ({ size, characters: FIGURES, fill, top, ink, outline: size / 4, drop: size / 12 }) satisfies BitmapFont;
/** Names on paper: the colour of the quality, dark enough to read. */
const name = (quality: number, fill: string) =>
  ({ size: 36, characters: itemNameCharacters(quality) + FIGURES, fill, outline: 0 }) satisfies BitmapFont;

export const bitmapFonts = (): Readonly<Record<string, BitmapFont>> => ({
  'kouxue-export': loud('#ff6450', '#ffab94', '#6b1717'),
  'huixue-export': loud('#74dd3f', '#c4f88a', '#23551a'),
  'zhongdu-export': loud('#ba6cf7', '#e2b4ff', '#431d68'),
  'baoji-export': loud('#ffb21f', '#ffe14d', '#a32418', 72),
  '6-export': { ...white, gap: 2 },
  '7-export': white,
  '8-export': white,
  '9-export': colored('#7fd640', '#b6f07a'),
  '10-export': colored('#ff7a5c', '#ffab92'),
  '11-export': colored('#4db8ff', '#94d8ff'),
  '12-export': colored('#ffac2e', '#ffd36b'),
  'zhandouli-1-export': colored('#ffbe2e', '#fff08a'),
  mingci1: { size: 40, characters: FIGURES + SENTENCES, outline: 8, fat: 0.5, gap: -2 },
  'vip-export': { ...colored('#ffbe2e', '#fff08a', '#8f2a1c'), characters: 'VIP0123456789' },
  counter: { size: 40, characters: '0123456789/:：活动倒计时刷新', outline: 6, fat: FAT, gap: -1 },
  'tianshu-export': white,
  'shengxing-export': colored('#ffbe2e', '#fff08a'),
  'shanchen-export': white,
  'paihanban-export': white,
  'zhaocai-shuzi': { ...loud('#ffbe2e', '#fff08a', '#a32418'), characters: FIGURES },
  wubianlv: name(1, '#4c9620'),
  wubianlan: name(2, '#1a7fd0'),
  wubianzi: name(3, '#9437da'),
  wubiancheng: name(4, '#d96d0a'),
  wubianhong: name(5, '#dc2f28'),
});
