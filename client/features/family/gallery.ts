import { HOUR } from '../../../common/time.ts';
import type { Gallery, Step } from '../../../tests/gallery/types.ts';
import { GameData } from '../../app/GameData.ts';
import type { List } from '../../engine/widgets/list.ts';
import { SocketManager } from '../../net/SocketManager.ts';

/** Gives the player's new family an assistant, a member, two applicants, a long notice and a countdown. */
const fillFamily: Step = async ({ command, until }) => {
  const { FamilyProxy } = GameData;
  await command('family_applicants 4');
  await until(() => FamilyProxy.applyPlayers.length === 4);
  const [first, second] = FamilyProxy.applyPlayers;
  for (const player_id of [first, second]) SocketManager.sendMsg('c2s_family_apply_confirm_req', { player_id, res: 0 });
  SocketManager.sendMsg('c2s_family_set_member_type_req', { player_id: first, type: 1 });
  SocketManager.sendMsg('c2s_set_family_notice_req', {
    content: '每天记得捐献，晚上八点一起挑战魔王宝藏，迟到的负责洗碗和铲砂',
  });
  SocketManager.sendMsg('c2s_destroy_family_req');
  await until(() => FamilyProxy.destroyTime);
};

const scrollToSecondPage: Step = async ({ find, until }) => {
  const { scrollBar } = find<List<unknown>>('FamilyListView', 'list_family');
  await until(() => scrollBar.max > 0);
  scrollBar.value = scrollBar.max;
  await until(() => GameData.FamilyProxy.familyInfoDic.size > GameData.tables.family.listOnceNumber);
  scrollBar.value += 400;
};

export const gallery: Gallery = {
  player: { family: 'chief' },
  screens: {
    FamilyView: [
      { before: fillFamily },
      { name: 'menu', act: ({ tap, wait }) => wait(2000).then(() => tap('FamilyView', 'btn_manage')) },
    ],
    FamilyNoticeView: {},
    FamilyMemberView: [
      {},
      { name: 'menu', tabs: false, act: ({ tap }) => tap('FamilyMemberView', 'list_member[1].btn_manager') },
    ],
    FamilyEventView: { before: () => GameData.DonateProxy.requestDonate(3) },
    FamilyShopView: {},
    FamilyCreateView: {},
    FamilyListView: [{ name: 'second page', act: scrollToSecondPage }, { player: {} }],
    FamilyDonateView: { player: { family: 'member' }, time: noon => noon + 6 * HOUR },
  },
};
