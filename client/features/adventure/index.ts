// The adventure outside the town: its scene, the raid and the guess, and the lamp that frees heroes.
import type { Feature } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { HeroInfo } from '../../model/HeroInfo.ts';
import { getUIEffectSkeleton } from '../../ui/res/paths.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { AdventureProxy } from './AdventureProxy.ts';
import { AdventureView, AdventureViewMediator } from './AdventureView.ts';
import { AttackFriendView, AttackFriendViewMediator } from './AttackFriendView.ts';
import { GuessRichView } from './GuessRichView.ts';
import { LampProxy } from './LampProxy.ts';
import { RescueHeroTipView, RescueHeroTipViewMediator } from './RescueHeroTipView.ts';
import { TargetEventMediator } from './target-event.ts';

class GuessRichViewMediator extends TargetEventMediator<GuessRichView> {}

export const adventure: Feature = {
  screens: [
    {
      view: AdventureView,
      mediator: AdventureViewMediator,
      layer: 'adventureLayer',
      isFullScreen: true,
      effect: 'static',
      loading: 'SwitchSceneLoadingView',
      resources: [getUIEffectSkeleton('laolong')],
    },
    {
      view: AttackFriendView,
      mediator: AttackFriendViewMediator,
      effect: 'static',
      resources: [getUIEffectSkeleton('feichuandapao')],
    },
    { view: GuessRichView, mediator: GuessRichViewMediator, effect: 'static' },
    {
      view: RescueHeroTipView,
      mediator: RescueHeroTipViewMediator,
      layer: 'thirdLayer',
      sound: true,
      resources: ['laolong', 'yan'].map(getUIEffectSkeleton),
    },
  ],
  proxies: [AdventureProxy, LampProxy],
  commands: {
    s2c_enter_adventure_response: reply => GameData.AdventureProxy.enterEvent(reply),
    s2c_finish_adventure_response(reply) {
      if (!reply.result) GameData.AdventureProxy.finishEvent(reply);
    },
    s2c_adventure_target_info_notify: notice => GameData.AdventureProxy.setTarget(notice),
    s2c_adventure_rich_target_info_notify: notice => GameData.AdventureProxy.setCandidates(notice),
    s2c_adventure_data_notify({ adventure_times = 0 }) {
      GameData.AdventureProxy.adventureCount = adventure_times;
    },

    /** A record that comes after the player has left the scene would keep every later fight waiting. */
    BATTLE_READY() {
      if (!UIManager.has('AdventureView')) GameData.BattleFieldProxy.endBattle();
    },

    s2c_lamp_data_notify({ lamp_count = 0, cur_boss_lev = 0, planet_lev = 1 }) {
      Object.assign(GameData.LampProxy, { lampCount: lamp_count, currBossLv: cur_boss_lev, planetLv: planet_lev });
      GameData.ReminderProxy.changeValue('LAMP');
    },
    s2c_lamp_draw_hero_response({ result, hero_id = 0, hero_star = 1, repeat_star = 0 }) {
      GameData.LampProxy.lampHero = result ? undefined : new HeroInfo(hero_id, 1, hero_star);
      if (result) return;
      GameData.LampProxy.repeatStar = repeat_star;
      GameData.facade.sendNotification('HERO_RESCUED_BY_LAMP');
    },
    s2c_active_hero_record_list_notify({ record }) {
      for (const each of record) GameData.LampProxy.addRecord(each);
    },
    s2c_add_active_hero_record_notify: ({ record = {} }) => GameData.LampProxy.addRecord(record),
  },
};
