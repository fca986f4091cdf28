import { expect, test } from 'vitest';
import { close, player, show, testControlsInReach, useWelfareHubPage } from './welfare-hub-page.ts';

useWelfareHubPage();

test('a typed code is kept as it is, and an empty one shows a toast', async () => {
  await show('ActivationCodeView');
  await player.tap('ActivationCodeView', 'btn_getReward');
  expect(await player.text('ToastView', 'lab_content')).toBe('请输入激活码。');
  await player.type('ActivationCodeView', 'input_account', ' MIAO');
  await player.tap('ActivationCodeView', 'btn_getReward');
  expect(await player.text('ActivationCodeView', 'input_account')).toBe(' MIAO');
  await close('ActivationCodeView');
});

testControlsInReach({
  ActivationCodeView: 'box_hero input_account btn_getReward',
});
