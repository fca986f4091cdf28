import { expect, test } from 'vitest';
import * as numbers from './numbers.ts';

const cases: readonly [keyof typeof numbers, readonly unknown[], unknown][] = [
  ['formatNum2Str', [1_234_567.891], '1,234,567.891'],
  ['formatNum2Str', [-123_456], '-123,456'],
  ['formatNumber2Str', [9999], '9,999'],
  ['formatNumber2Str', [1_234_567], '1,234K'],
  ['numberFormat', ['1500'], '1K'],
  ['numberFormat', [999], '999'],
  ['numberFormat2', [999_999], '999999'],
  ['numberFormat2', [9_999_999_999], '9999999K'],
  ['numberFormat2', ['10000000000'], '10000M'],
  ['analyseStr2Num', ['1,234'], 1234],
  ['analyseStr2Num', ['12K'], 12_000],
  ['analyseStr2Num', ['3.5w'], 35_000],
  ['analyseStr2Num', ['35/100'], 35],
  ['analyseStr2Num', ['k'], Number.NaN],
  ['intToChinese', [10], '十'],
  ['intToChinese', [101], '一百零一'],
  ['intToChinese', [1010], '一千零一十'],
  ['intToChinese', [10_001], '一万零一'],
  ['intToChinese', [20_305], '二万零三百零五'],
  ['intToChinese', [99_999], '九万九千九百九十九'],
  ['getLimitShowTextLength', ['喵喵喵喵喵喵喵', 12], '喵喵喵喵喵...'],
  ['getLimitShowTextLength', ['喵喵喵喵喵喵', 12], '喵喵喵喵喵喵'],
  ['getColor', [0xff0000, 0xfff000, 0.5], 0xff7800],
];

const functions = { ...numbers } as Record<string, (...args: readonly unknown[]) => unknown>;

test.each(cases)('%s %j', (name, args, expected) => {
  expect(functions[name]!(...args)).toEqual(expected);
});
