// What the server has to tell reaches the player: in the push dialog, the inbox and the marquee.
import { afterAll, beforeAll, expect, test } from 'vitest';
import { SystemID } from '../common/ids.ts';
import { devClient } from '../server/dev-client.ts';
import { openAtHome, type Player } from './driver.ts';

let player: Player;
beforeAll(async () => {
  player = await openAtHome({ lv: 10, heroes: 1, gear: false });
});
afterAll(() => player?.close());

test('an open dialog keeps its push, and those that pile up come newest first', async () => {
  const server = devClient(player.address);
  const send = (name: string) => server.command('player1', `send_news 2005 ${name}`);
  await send('<b>A');
  await player.waitFor('PushView');
  await send('B');
  await send('C');
  for (const name of ['&lt;b&gt;A', 'C', 'B']) {
    const text = () => player.text('PushView', 'lab_hint');
    await expect.poll(text).toContain(`>${name}</font>上门挑战，被您请了出去。`);
    await player.tap('PushView', 'btn_check');
  }
  await expect.poll(() => player.views()).not.toContain('PushView');
});

test("a visit that began at a requester's card ends in the inbox", async () => {
  await player.tap('MoreView', 'btn_more');
  await player.tap('MoreView', 'list_functionBtn[1]');
  await player.tap('MessageView', 'list_addfriend[0].box_head');
  await player.tap('FriendDetailView', 'btn_visit');
  await player.tap('VisitView', 'btn_close');
  await player.tap('MessageView', 'btn_close');
});

test('requests are answered, and a parcel is opened, claimed and deleted', async () => {
  const reads = (view: string, control: string) => expect.poll(() => player.text(view, control));
  await devClient(player.address).command('player1', `send_mail ${SystemID.HORN} 1500`);
  await player.tap('MoreView', 'btn_more');
  await player.tap('MoreView', 'list_functionBtn[1]');
  await player.tap('MessageView', 'list_addfriend[0].btn_ignore');
  await reads('MessageView', 'list_addfriend[2].lab_invite').toBe('添加更多好友');
  await player.tap('MessageView', 'btn_add');
  await reads('MessageView', 'lab_none0.lab_joke').toContain('镜子');

  await player.tap('MessageView', 'tab_type.item3');
  await reads('MessageView', 'list_mail[0].lab_time').toBe('有效期：15天');
  await player.tap('MessageView', 'list_mail[0]');
  await reads('MailView', 'list_item[0].lab_number').toBe('1K');
  await player.tap('MailView', 'btn_getitem');
  await player.dismiss('GetItemView');
  await player.tap('MailView', 'btn_delete');
  await reads('MessageView', 'lab_none3.lab_joke').toContain('没有信');
  await player.tap('MessageView', 'btn_close');
});

test('what a parcel gave is shown after a lost line, too', async () => {
  await devClient(player.address).command('player1', `send_mail ${SystemID.HORN} 3`);
  await player.tap('MoreView', 'btn_more');
  await player.tap('MoreView', 'list_functionBtn[1]');
  await player.tap('MessageView', 'tab_type.item3');
  await player.tap('MessageView', 'list_mail[0]');
  await player.loseAnswer('c2s_get_mail_attachment_request', () => player.tap('MailView', 'btn_getitem'));
  await expect.poll(() => player.text('GetItemView', 'list_item')).toBe('3 喇叭');
  await player.dismiss('GetItemView');
  await player.tap('MessageView', 'btn_close');
});

test('an announcement cuts off the notice in the marquee', async () => {
  const server = devClient(player.address);
  const marquee = () => expect.poll(() => player.text('NotifyView', 'lab_message'));
  await server.command('player1', `send_notify 4001 ${'长'.repeat(200)} 20`);
  await marquee().toContain('倍暴击');
  await server.command('player1', 'send_notify 6001 开饭了');
  await marquee().toBe('开饭了');
  await expect.poll(() => player.views()).not.toContain('NotifyView');
});
