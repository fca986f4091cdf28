/*
 * Redeems codes from the real list through a connected test player, then moves the server's clock
 * to the end of a dated code. The steps share one player, so the order of the redemptions matters.
 */
import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { SystemID } from '../../../common/ids.ts';
import { MSG_ERROR_CODE } from '../../../common/result.ts';
import { DAY } from '../../../common/time.ts';
import { useGame } from '../../testing/game.ts';

const game = useGame();

test('a gift code can be redeemed once, until its last day', async () => {
  const player = await game().enter('abc123');
  const codes: { code: string; gift: number; until?: string }[] = JSON.parse(
    readFileSync('server/features/gift-code/gift-codes.json', 'utf8'),
  );
  const redeem = (cdk: string) => player.ask('c2s_get_cdkey_gift_request', { cdk });
  const maids = codes.find(({ gift }) => gift === 100004)!.code;
  expect(await redeem(maids)).toMatchObject({ err_code: 0, gift_id: 100004 });
  expect(player.last('s2c_add_player_item_notify')).toMatchObject({ id: SystemID.FOOD, delta: 10_000 });
  // Codes are often copied with a space.
  expect((await redeem(` ${maids}`)).err_code).toBe(MSG_ERROR_CODE.eEC_Cdkey_HasGotGift);
  expect((await redeem(`${maids}1`)).err_code).toBe(MSG_ERROR_CODE.eEC_Cdkey_Invalid);

  // The server looks for a gift already taken before it looks at the date, so this dated code must
  // give another gift than the one above.
  const { code, until } = codes.find(({ until }) => until)!;
  // On a day of 24 hours this is exactly the T24:00 that the server compares with, the first
  // moment at which the code is refused.
  await game().dev.setTime(Date.parse(`${until}T00:00`) + DAY);
  expect((await redeem(code)).err_code).toBe(MSG_ERROR_CODE.eEC_Cdkey_Expired);
  for (const { status } of [
    await fetch(`http://127.0.0.1:${game().server.port}/server/features/gift-code/gift-codes.json`),
  ])
    expect(status).toBe(404);
});
