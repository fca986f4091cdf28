import jsQR from 'jsqr';
import sharp from 'sharp';
import { afterAll, beforeAll, expect, test } from 'vitest';
import type { GameData as Game } from '../client/app/GameData.ts';
import type { GameTool as Tool } from '../client/app/GameTool.ts';
import { md5 } from '../client/net/md5.ts';
import type { ScreenName } from '../client/ui/UIManager.ts';
import { open, type Player, SMALL } from './driver.ts';
import { servePages } from './pages.ts';

/** What the page lends to its visitors, beside the screens. */
declare global {
  var GameData: typeof Game;
  var GameTool: typeof Tool;
}

let pages: Awaited<ReturnType<typeof servePages>>;
let player: Player;

beforeAll(async () => {
  pages = await servePages();
  player = await open({ address: `${pages.address}/social.html`, size: SMALL, patience: 30_000 });
  await player.waitFor('ActivityView');
});
afterAll(async () => {
  await player?.close();
  await pages?.close();
});

/** As a button of the game would, until the screen has come to rest. */
const show = (view: ScreenName) =>
  player.page.evaluate(
    name => new Promise<void>(done => UIManager.startup(name as 'SettingView', { openHandler: () => done() })),
    view,
  );
const close = (view: ScreenName) => player.page.evaluate(name => void UIManager.shutdown(name), view);

test('a camera reads who the player is', async () => {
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

/** Once the card has come to rest. */
async function readScreen(): Promise<string> {
  for (let tries = 0; tries < 20; tries++) {
    const picture = sharp(await player.page.screenshot())
      .ensureAlpha()
      .raw();
    const { data, info } = await picture.toBuffer({ resolveWithObject: true });
    const code = jsQR(new Uint8ClampedArray(data), info.width, info.height);
    if (code) return code.data;
  }
  throw new Error('nobody can read this code');
}

test('a code is sent as it was typed, and none is not sent', async () => {
  await show('ActivationCodeView');
  await player.tap('ActivationCodeView', 'btn_getReward');
  expect(await player.text('ToastView', 'lab_content')).toBe('请输入激活码。');
  await player.type('ActivationCodeView', 'input_account', ' MIAO');
  await player.tap('ActivationCodeView', 'btn_getReward');
  expect(await player.text('ActivationCodeView', 'input_account')).toBe(' MIAO');
  await close('ActivationCodeView');
});

test('every friend has a place, and the arrows lead to all of them', async () => {
  await show('InviteFriendView');
  expect(await player.text('InviteFriendView', 'lab_progress')).toBe('3/10');
  const slot = (index: number) => player.text('InviteFriendView', `list_invite[${index}]`);
  expect([await slot(0), await slot(1)]).toEqual(['第1位好友 30K 20', '第2位好友 30K 20 领取']);
  await player.tap('InviteFriendView', 'btn_right');
  await player.tap('InviteFriendView', 'list_invite[7]');
  await player.tap('InviteFriendView', 'btn_right');
  await player.tap('InviteFriendView', 'list_invite[9]');
  await close('InviteFriendView');
});

const controls: Partial<Record<ScreenName, string>> = {
  SettingView: 'btn_modifyname lab_QRCode switch_music switch_sound switch_pk btn_close',
  ServiceView: 'btn_colse btn_colse2',
  ActivationCodeView: 'box_hero input_account btn_getReward',
  CollectView: 'btn_send',
  InviteFriendView: 'btn_left btn_right list_invite[1].btn_getGift btn_invite',
  ShareView: 'box_hero box_right.icon_hp btn_back',
};

test.each([
  { width: 1280, height: 720 },
  { width: 375, height: 812 },
])('everything is within reach in a window of $width x $height', async size => {
  await player.resize(size);
  for (const [view, names] of Object.entries(controls) as [ScreenName, string][]) {
    await show(view);
    const reach = () =>
      player.page.evaluate(([view, names]) => names.map(name => probe.locate(view, name)), [
        view,
        names.split(' '),
      ] as const);
    await expect.poll(reach).not.toContainEqual({ fault: expect.anything() });
    await close(view);
  }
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
