// A player looks for a first pet, lets a hero wear one, feeds and evolves it, and takes it off for a rebirth.
import { afterAll, beforeAll, expect, test } from 'vitest';
import { SystemID } from '../common/ids.ts';
import { devClient } from '../server/dev-client.ts';
import { openAtHome, type Player } from './driver.ts';

const [BEAR_CUB, PET_FOOD, PET_STONE] = [711001, 610015, 610016];

let player: Player;

const give = (id: number, amount: number) => devClient(player.address).give('player1', [{ id, amount }]);
const reads = (view: string, control: string) => expect.poll(() => player.text(view, control));

beforeAll(async () => {
  player = await openAtHome({ lv: 33, heroes: 1, gear: false, riches: false });
});
afterAll(() => player?.close());

test('whoever has no pet yet is led to the planets, which are open and give them', async () => {
  await player.tap('MainMenuView', 'btn_herolist');
  await player.tap('HeroDetailView', 'box_pet');
  await reads('GetEquipView', 'list_source').toMatch(/星球探险.*宠物兑换商店.*宠物合成/s);
  await player.tap('GetEquipView', 'list_source[0]');
  await player.tap('PlanetAdventureView', 'btn_close');
  await player.tap('HeroDetailView', 'btn_exit');
});

test('a pet is put on, fed and evolved, and keeps its growth over a reload', async () => {
  await give(BEAR_CUB, 2);
  await give(PET_FOOD, 1500);
  await give(PET_STONE, 225);
  await player.tap('MainMenuView', 'btn_herolist');
  await reads('HeroDetailView', 'box_pet.lab_title').toBe('可装备');
  await player.tap('HeroDetailView', 'box_pet');
  await reads('PetReplaceView', 'list_treasure[0]').toMatch(/熊宝宝.*200.*40.*2100/s);
  await player.tap('PetReplaceView', 'list_treasure[0].btn_use');
  await reads('HeroDetailView', 'box_pet.lab_title').toBe('熊宝宝');

  await player.tap('HeroDetailView', 'box_pet');
  await player.tap('PetView', 'tab_type[1]');
  await player.tap('PetView', 'box_lv.btn_up', 3);
  await reads('PetView', 'lab_growth').toBe('喂养等级：3/16');
  await player.tap('PetView', 'tab_type[2]');
  // The second half of a double tap does not use up the other pet for the next step.
  await player.tap('PetView', 'box_step.btn_up', 2);
  await reads('PetView', 'lab_growth').toBe('进化品阶：1阶');

  await player.reload();
  await player.signIn();
  await player.tap('MainMenuView', 'btn_herolist');
  await player.tap('HeroDetailView', 'box_pet');
  await reads('PetView', 'box_nomral.list_property').toMatch(/520.*104.*5460/s);
});

test('the picker shows the worn pet on top, and a pet that is taken off frees its slot', async () => {
  await player.tap('PetView', 'btn_change');
  await reads('PetReplaceView', 'box_curr.lab_curr').toBe('当前宠物');
  await player.tap('PetReplaceView', 'box_curr.box_detail');
  await reads('BagPetTipView', 'lab_lv_step').toBe('培养等级：3/17\n修炼等级：1阶');
  await player.tap('BagPetTipView', 'btn_close');
  await player.tap('PetReplaceView', 'btn_close');
  await player.tap('HeroDetailView', 'box_pet');
  await player.tap('PetView', 'btn_takeoff');
  await reads('HeroDetailView', 'box_pet.lab_title').toBe('可装备');
});

test('the list leads to the rebirth, which returns what the growth has cost', async () => {
  await give(SystemID.MONEY, 30);
  await player.tap('HeroDetailView', 'btn_exit');
  await player.tap('MoreView', 'btn_more');
  await player.tap('MoreView', 'list_functionBtn[7]');
  await reads('PetListView', 'lab_num').toBe('2/200');
  await player.tap('PetListView', 'btn_sell');
  await player.tap('RecyclePetView', 'tab_type[1]');
  await player.tap('RecyclePetView', 'list_candidates[0]');
  await reads('RecyclePetView', 'box_showcase').toContain('熊宝宝LV.3');
  await player.tap('RecyclePetView', 'btn_recycle');
  await player.tap('RecycleRewardView', 'btn_confirm');
  await player.waitFor('GetItemView');
  await reads('GetItemView', 'list_item').toMatch(/1500.*75.*20/s);
});
