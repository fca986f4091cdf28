import { expect, test } from 'vitest';
import { close, player, show, testControlsInReach, useWelfareHubPage } from './welfare-hub-page.ts';

useWelfareHubPage();

test('each invited friend has a slot, and the arrows page through all slots', async () => {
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

testControlsInReach({
  InviteFriendView: 'btn_left btn_right list_invite[1].btn_getGift btn_invite',
  ShareView: 'box_hero box_right.icon_hp btn_back',
});
