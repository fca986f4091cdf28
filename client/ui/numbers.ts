// Formatting and parsing of numbers for display.

/** Adds thousands separators: 1234567.5 is "1,234,567.5". */
export function formatNum2Str(value: number): string {
  const [whole = '', fraction] = `${value}`.split('.');
  const grouped = whole.replace(/\B(?=(\d{3})+$)/g, ',');
  return fraction === undefined ? grouped : `${grouped}.${fraction}`;
}

/** Abbreviates from 10,000 on: 12345 is "12K", 9999 is "9,999". */
export const formatNumber2Str = (value: number): string =>
  value >= 10_000 ? `${formatNum2Str(Math.floor(value / 1000))}K` : formatNum2Str(value);

const whole = (value: number | string) => (typeof value === 'string' ? Number.parseInt(value, 10) : value);

/** Abbreviates from 1,000 on: 1500 is "1K". */
export function numberFormat(value: number | string): string {
  const number = whole(value);
  return number >= 1000 ? `${Math.floor(number / 1000)}K` : `${number}`;
}

/** Abbreviates from a million on: 1234567 is "1234K", and ten billion is "10000M". */
export function numberFormat2(value: number | string): string {
  const number = whole(value);
  if (number >= 1e10) return `${Math.floor(number / 1e6)}M`;
  return number >= 1e6 ? `${Math.floor(number / 1000)}K` : `${number}`;
}

const UNITS: Readonly<Record<string, number>> = { k: 1e3, w: 1e4, m: 1e6 };

/** The number at the start of a text: "1,234" is 1234, "3.5w" 35000, "35/100" 35. */
export function analyseStr2Num(text: string): number {
  const plain = text.replaceAll(',', '');
  const unit = plain.length > 1 ? UNITS[plain.at(-1)!.toLowerCase()] : undefined;
  return Number.parseFloat(plain) * (unit ?? 1);
}

const DIGITS = '零一二三四五六七八九';
const PLACES = ['', '十', '百', '千'];

/** Writes a number below 100 million in Chinese numerals: 105 is "一百零五". */
export function intToChinese(value: number): string {
  if (value >= 10_000) {
    const rest = value % 10_000;
    const gap = rest && rest < 1000 ? '零' : '';
    return `${intToChinese(Math.floor(value / 10_000))}万${gap}${rest ? groupOf(rest) : ''}`;
  }
  return groupOf(value).replace(/^一十/, '十') || DIGITS[0]!;
}

/** Writes a number of at most four digits in Chinese numerals. */
function groupOf(value: number): string {
  const digits = [...`${value}`].map(Number);
  const words = digits.map((digit, i) => (digit ? DIGITS[digit]! + PLACES[digits.length - 1 - i] : DIGITS[0]));
  return words.join('').replace(/零+/g, '零').replace(/零$/, '');
}

/** Shortens a text with "..." if it is wider than `limit` Latin letters. Other characters count as two. */
export function getLimitShowTextLength(text: string, limit: number): string {
  const characters = [...text];
  let width = 0;
  const over = characters.findIndex(character => {
    width += character.codePointAt(0)! < 128 ? 1 : 2;
    return width > limit;
  });
  return over < 0 ? text : `${characters.slice(0, Math.max(0, over - 1)).join('')}...`;
}

/** Blends two RGB colours: `share` 0 gives `begin`, 1 gives `end`. */
export function getColor(begin: number, end: number, share: number): number {
  const mix = (shift: number) =>
    Math.trunc(((end >> shift) & 255) * share + ((begin >> shift) & 255) * (1 - share)) << shift;
  return mix(16) | mix(8) | mix(0);
}
