// A player finds a family, donates, shops and leaves it. A day later the player founds one and leads it.
import { afterAll, beforeAll, expect, test } from 'vitest';
import { SystemID } from '../common/ids.ts';
import { DAY, HOUR, MINUTE, startOfDay } from '../common/time.ts';
import type { PlayerProfile } from '../server/core/player-profile.ts';
import { devClient } from '../server/dev-client.ts';
import { TestPlayer } from '../server/testing/player.ts';
import { openAtHome, type Player } from './driver.ts';

const MORNING = startOfDay(Date.now(), 2) + 9 * HOUR;

let player: Player;
const others: TestPlayer[] = [];
const server = () => devClient(player.address);
const reads = (view: string, control: string) => expect.poll(() => player.text(view, control));
const views = () => expect.poll(() => player.views());

async function chooseFromMenu(index: number): Promise<void> {
  await player.tap('FamilyView', 'btn_manage');
  await player.tap('FamilyView', `list_manage[${index}]`);
}

async function joinServer(account: string, profile?: Partial<PlayerProfile>): Promise<TestPlayer> {
  await server().createPlayer(account, profile);
  const other = new TestPlayer(Number(new URL(player.address).port), account);
  await other.signIn();
  others.push(other);
  return other;
}

beforeAll(async () => {
  player = await openAtHome({ lv: 25, heroes: 1, gear: false });
  await server().setTime(MORNING);
});
afterAll(() => {
  for (const { socket } of others) socket.terminate();
  return player?.close();
});

test('a player is accepted by a family found by name, donates, shops and leaves', async () => {
  await player.tap('HomeView', 'btn_tree');
  await player.type('FamilyListView', 'input_name', '一只猫');
  await player.tap('FamilyListView', 'btn_search');
  await reads('FamilyListView', 'list_family[0].lab_name').toBe('一只猫的家');
  await player.tap('FamilyListView', 'list_family[0].btn_apply');
  await reads('FamilyListView', 'list_family[0].lab_name').toBe('鱼干联盟');
  await player.tap('FamilyListView', 'btn_close');
  // The chat is open when the family accepts the player, and gets the family's earlier lines too.
  await player.tap('MainView', 'box_chat.img_chat');
  await player.waitFor('ChatView');
  await server().setTime(MORNING + 2 * MINUTE);
  await expect.poll(() => server().traffic('c2s_chat_history_family_req')).not.toEqual([]);
  await player.tap('ChatView', 'tab_type.item1');
  await reads('ChatView', 'panel_chat').toMatch(/加入了家族.*橘猫队长1.*加入了家族/);
  await player.tap('ChatView', 'btn_close');

  await player.tap('HomeView', 'btn_tree');
  await reads('FamilyView', 'lab_notice').toBe('这个族长很懒，什么都没留下！');
  await player.tap('FamilyView', 'btn_donate');
  await player.tap('FamilyDonateView', 'list_donate[0].btn_donate');
  await reads('FamilyDonateView', 'lab_own').toMatch(/^[23]00$/);
  await player.tap('FamilyDonateView', 'btn_close');
  await player.tap('FamilyView', 'btn_dynamic');
  await reads('FamilyEventView', 'panel_event').toMatch(/橘猫队长1.*初级贡献.*橘猫队长1.*加入了家族/);
  await player.tap('FamilyEventView', 'btn_close');

  await server().give('player1', [{ id: SystemID.FamilyContribution, amount: 3000 }]);
  await player.tap('FamilyView', 'btn_shop');
  await reads('FamilyShopView', 'list_shop[2].lab_limittip').toBe('家族2级可购买');
  await player.tap('FamilyShopView', 'item1');
  await reads('FamilyShopView', 'list_shop[0].lab_price').toBe('3000');
  await player.tap('FamilyShopView', 'list_shop[0].btn_buy');
  await player.dismiss('GetItemView');
  await reads('FamilyShopView', 'list_shop[3].lab_limittip').toBe('已达购买上限');
  await server().setTime(MORNING + DAY + HOUR);
  await reads('FamilyShopView', 'list_shop[3].lab_limittip').toBe('今日可购买1次');
  await player.tap('FamilyShopView', 'btn_close');

  await player.tap('FamilyView', 'btn_member');
  await player.tap('FamilyMemberView', 'list_member[0].btn_detail');
  await player.tap('FriendDetailView', 'btn_visit');
  await player.tap('VisitView', 'btn_close');
  await reads('FamilyMemberView', 'list_member[1].lab_name').toBe('橘猫队长1.s1');
  await player.tap('FamilyMemberView', 'list_member[1].btn_leave');
  await reads('AlertView', 'lab_content').toBe('确定离开家族?\n退出家族24小时之内，无法加入家族');
  await player.tap('AlertView', 'btn_confirm');
  await views().not.toContain('FamilyView');
  await player.tap('HomeView', 'btn_tree');
  await reads('FamilyListView', 'lab_leave').toMatch(/^冷却时间：2[34]:/);
});

test('a chief founds a family, admits an applicant, writes the notice and dissolves it', async () => {
  await server().setTime(MORNING + 3 * DAY);
  await server().command('player1', 'recharge 4 10');
  await player.reload();
  await player.signIn();
  await player.tap('HomeView', 'btn_tree');
  await player.tap('FamilyListView', 'btn_create');
  await player.type('FamilyCreateView', 'input_name', '六个字的家族名');
  await player.tap('FamilyCreateView', 'btn_create');

  await player.tap('FamilyView', 'btn_member');
  await reads('FamilyMemberView', 'lab_title').toBe('六个字的家族');
  await server().setTime(MORNING + 3 * DAY + 5 * MINUTE);
  await player.tap('FamilyMemberView', 'item1');
  await player.tap('FamilyMemberView', 'list_member[0].btn_confirm');
  await reads('FamilyMemberView', 'lab_num').toBe('家族人数：2/30');
  await player.tap('FamilyMemberView', 'item0');
  await player.tap('FamilyMemberView', 'list_member[1].btn_manager');
  await player.tap('FamilyMemberView', 'list_menu[0]');
  await server().forgetTraffic();
  await player.tap('AlertView', 'btn_confirm');
  // The family's new record would close the menu that is opened next. A chief's client follows it with this request.
  await expect.poll(() => server().traffic('c2s_family_apply_info_req')).not.toEqual([]);
  await reads('FamilyMemberView', 'lab_onLine').toBe('当前在线：1/1');

  // The menu of a member who leaves does not stay for the next one.
  const guest = await joinServer('guest11');
  const { base } = await guest.ask('c2s_family_search_like_req', { key: '六个字的家族' });
  await guest.ask('c2s_apply_for_join_family_req', { family_id: base[0]!.id });
  await player.tap('FamilyMemberView', 'item1');
  await player.tap('FamilyMemberView', 'list_member[0].btn_confirm');
  await player.tap('FamilyMemberView', 'item0');
  await player.tap('FamilyMemberView', 'list_member[1].btn_manager');
  await reads('FamilyMemberView', 'list_menu[0]').toBe('开除出家族');
  await guest.ask('c2s_exit_family_req');
  await expect
    .poll(() => player.page.evaluate(() => 'found' in probe.read('FamilyMemberView', 'list_menu')))
    .toBe(false);
  await player.tap('FamilyMemberView', 'btn_close');

  await chooseFromMenu(0);
  await player.type('FamilyNoticeView', 'input_content', `开 饭${'喵'.repeat(29)}`);
  await player.tap('FamilyNoticeView', 'btn_confirm');
  await reads('FamilyView', 'lab_notice').toBe(`开饭${'喵'.repeat(28)}`);
  await chooseFromMenu(2);
  await player.tap('AlertView', 'btn_confirm');
  await reads('FamilyView', 'lab_dismissTime').toMatch(/^家族解散倒计时：7[12]:/);
  await server().setTime(MORNING + 7 * DAY);
  await views().not.toContain('FamilyView');
});

test('a player who is accepted by another while looking for a family is led to it', async () => {
  const chief = await joinServer('chief11', { family: 'chief' });
  const { name } = await chief.ask('c2s_family_info_req');
  await player.tap('HomeView', 'btn_tree');
  await player.type('FamilyListView', 'input_name', name!);
  await player.tap('FamilyListView', 'btn_search');
  await reads('FamilyListView', 'list_family[0].lab_name').toBe(name);
  await player.tap('FamilyListView', 'list_family[0].btn_apply');
  await expect.poll(() => chief.last('s2c_family_apply_info_ret')?.player).toHaveLength(1);
  await player.tap('FamilyListView', 'btn_create');
  await player.waitFor('FamilyCreateView');
  const { player_id } = chief.last('s2c_family_apply_info_ret')!.player[0]!;
  expect((await chief.ask('c2s_family_apply_confirm_req', { player_id })).code).toBe(0);
  await player.tap('FamilyView', 'btn_member');
  await reads('FamilyMemberView', 'list_member[1].lab_name').toMatch(/./);
  await views().not.toContain('FamilyCreateView');
});
