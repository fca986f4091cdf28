import decodeQR from 'qr/decode.js';
import sharp from 'sharp';
import { expect, test } from 'vitest';
import { md5 } from '../client/net/md5.ts';
import { close, player, show, testControlsInReach, useWelfareHubPage } from './welfare-hub-page.ts';

useWelfareHubPage();

test('the QR code decodes to the identity of the player', async () => {
  await show('SettingView');
  await player.tap('SettingView', 'lab_QRCode');
  await player.waitFor('QRCodeProfileView');
  const text = await readScreen();
  const time = /\d{4}-\d\d-\d\d \d\d:\d\d:\d\d/.exec(text)?.[0];
  expect(text).toBe(`{
    "UID": "${md5('abc123')}",
    "角色": "汤圆\\"队长\\"",
    "等级": 37,
    "区服": 1,
    "时间": "${time}"
}`);
  await player.tap('QRCodeProfileView', 'img_board');
  await player.tap('SettingView', 'btn_close');
});

/** Decodes the QR code in a screenshot, retrying while the card is still moving. */
async function readScreen(): Promise<string> {
  for (let tries = 0; tries < 20; tries++) {
    const picture = sharp(await player.page.screenshot())
      .ensureAlpha()
      .raw();
    const { data, info } = await picture.toBuffer({ resolveWithObject: true });
    try {
      return decodeQR({ data, width: info.width, height: info.height });
    } catch {}
  }
  throw new Error('nobody can read this code');
}

testControlsInReach({
  SettingView: 'btn_modifyname lab_QRCode switch_music switch_sound switch_pk btn_close',
  ServiceView: 'btn_colse btn_colse2',
});

test('sounds stay off until they are switched on again', async () => {
  await show('SettingView');
  await player.tap('SettingView', 'switch_sound');
  await player.reload();
  await player.waitFor('ActivityView');
  const isOn = () => player.page.evaluate(() => [GameData.SoundProxy.isMusicOpen, GameData.SoundProxy.isSoundOpen]);
  expect(await isOn()).toEqual([true, false]);
  await show('SettingView');
  await player.tap('SettingView', 'switch_sound');
  expect(await isOn()).toEqual([true, true]);
  await close('SettingView');
});

test('in an app the player can go back to the sign-in screen, or stay', async () => {
  await player.page.evaluate(() => {
    GameTool.SDK_TYPE = 7;
  });
  await show('SettingView');
  await player.tap('SettingView', 'btn_agreement');
  await player.waitFor('UserAgreementView');
  await close('UserAgreementView');
  await player.tap('SettingView', 'btn_logout');
  expect(await player.text('AlertView', 'lab_content')).toBe('要返回登录界面吗?');
  await player.tap('AlertView', 'btn_cancel');
  await player.tap('SettingView', 'btn_logout');
  await player.tap('AlertView', 'btn_confirm');
  await player.waitFor('LoginView');
});
