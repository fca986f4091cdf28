import { EVENT_ID } from '../../../common/enums/adventure.ts';
import type { Gallery, Step, Tools, Visit } from '../../../tests/gallery/types.ts';
import { GameData } from '../../app/GameData.ts';
import { UIManager } from '../../ui/UIManager.ts';

async function openScene({ until, wait }: Tools): Promise<void> {
  UIManager.startup('AdventureView');
  await until('AdventureView');
  await wait(1000);
}

/** Opens the scene and takes a step, after these console commands. */
const step =
  (...lines: string[]): Step =>
  async tools => {
    for (const line of lines) await tools.command(line);
    await openScene(tools);
    await tools.tap('AdventureView', 'box_actionarea');
  };

const event = (name: keyof typeof EVENT_ID, waitMs = 600): Visit => ({
  name,
  open: step('planet 3 11', `next_event ${EVENT_ID[name]} 2`),
  waitMs,
});

const raid = (outcome: number) => step('next_event 11', `next_outcome ${outcome}`);
const guess = (outcome: number) => step('next_event 12', `next_outcome ${outcome}`);
const tapLater =
  (view: string, control: string): Step =>
  async ({ wait, tap }) => {
    await wait(3000);
    await tap(view, control);
  };
const fire = tapLater('AttackFriendView', 'btn_attack');
const pick = tapLater('GuessRichView', 'box_blue.btn_chest');
// The open list covers the cannon on purpose.
const enemiesTab: Visit = {
  act: tapLater('AttackFriendView', 'box_picker.item0'),
  tabs: false,
  ignore: /btn_attack is covered/,
};

/** Beats the guard without watching, so that the lamp is full. */
const withFullLamp: Step = async tools => {
  await step('planet 1 2', 'next_hero 903007')(tools);
  await tools.until(() => GameData.LampProxy.canChallengeBoss() && !GameData.AdventureProxy.isAdventuring);
  await tools.tap('AdventureView', 'box_challengeboss');
  await tools.until(() => GameData.BattleFieldProxy.inBattle);
  GameData.BattleFieldProxy.skipToEnd();
  await tools.until('BattleVictoryView');
  UIManager.shutdown('BattleVictoryView');
};

/** Another screen closes the result of a guess before the player can, and the road must go on. */
const loseResultDialog: Step = async tools => {
  await guess(1)(tools);
  await pick(tools);
  await tools.until('PushView');
  UIManager.closeLayer(UIManager.alertLayer);
  await tools.until(() => !GameData.AdventureProxy.isAdventuring);
};

export const gallery: Gallery = {
  screens: {
    AdventureView: [
      {},
      event('TREASURE_BOX'),
      event('TREASURY'),
      event('FORTUNE_CAT', 0),
      event('DRUM_STICK'),
      event('BEAUTY_SHOWER'),
      event('DROP_ITEM', 300),
      event('BOSS', 500),
      { name: 'guard waits', open: step('planet 5 49'), waitMs: 3000 },
      // The enemies are still scrolling in.
      {
        name: 'guard comes',
        open: openScene,
        act: ({ tap }) => tap('AdventureView', 'box_challengeboss'),
        waitMs: 300,
        ignore: /leaves the stage/,
      },
      { ...event('BATTLE'), name: 'challenge' },
      event('PK', 4500),
      { name: 'after a closed result', open: loseResultDialog },
    ],
    AttackFriendView: [
      { open: raid(1), waitMs: 3500, tabs: false },
      { name: 'no enemies', open: raid(1), ...enemiesTab },
      { name: 'master', open: step('serve 3', 'next_event 11'), ...enemiesTab },
      { name: 'won', open: raid(1), act: fire, waitMs: 600, tabs: false },
      { name: 'lost', open: raid(0), act: fire, waitMs: 1200, tabs: false },
    ],
    GuessRichView: [
      { open: guess(1), waitMs: 2200 },
      { name: 'figures', open: guess(0), act: pick, waitMs: 200 },
      { name: 'won', open: guess(1), act: pick, waitMs: 3000 },
    ],
    RescueHeroTipView: [
      { name: 'rules', before: openScene },
      { name: 'full lamp', open: withFullLamp },
      { name: 'hero', before: openScene, act: ({ tap }) => tap('RescueHeroTipView', 'btn_free'), waitMs: 1800 },
    ],
  },
};
