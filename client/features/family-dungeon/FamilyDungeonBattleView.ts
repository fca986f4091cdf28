import { GameData } from '../../app/GameData.ts';
import { box, image, label, movie } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { GetItemRenderView, showRewards } from '../../ui/common/GetItemRenderView.ts';
import { board, onPaper, shade, tapToCloseHint } from '../../ui/common/styles.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { screen } from '../../ui/Screen.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { loadFilm } from './controls.ts';

const WIDTH_PX = 560;
const heading = (text: string, y: number) => label({ text, ...onPaper(32), centerX: 0, y });
const items = (y: number) =>
  list(() => GetItemRenderView, { repeatY: 1, gap: 24, scaleX: 0.7, scaleY: 0.7, centerX: 0, y });

const FamilyDungeonBattleUI = layout(
  'ui.FamilyDungeon.FamilyDungeonBattleUI',
  {
    box_bg: box({}, { img_maskbg: shade() }),
    box_view: box(
      {},
      {
        img_bg: image(
          { ...board, width: WIDTH_PX, height: 320, centerX: 0, centerY: 0 },
          {
            ani_strike: movie({ x: WIDTH_PX / 2, y: -60, scaleX: 0.7, scaleY: 0.7, mouseEnabled: false }),
            img_emblem: image({ skin: 'res/familychapter/emblem.png', centerX: 0, y: -150 }),
            lab_challenge: heading('挑战奖励', 112),
            list_challenge: items(166),
            box_kill: box(
              { left: 0, right: 0, y: 284, height: 150 },
              { lab_kill: heading('击杀奖励', 0), list_kill: items(54) },
            ),
          },
        ),
        box_hint: tapToCloseHint(300),
      },
    ),
  },
  {
    timelines: {
      layoutAni: { keys: { img_bg: { height: { 0: 320, 1: 490 } }, box_kill: { visible: { 0: false, 1: true } } } },
    },
  },
);

/** What a try has earned, after its replay or a sweep. Closing the popup ends the fight. */
export class FamilyDungeonBattleView extends screen(() => FamilyDungeonBattleUI)<{ isKill: boolean }> {
  protected override createChildren(): void {
    this.img_maskbg.on('click', this, () => UIManager.shutdown(this));
    loadFilm(this.ani_strike, ResManifest.familyDungeonSwf);
    GameData.FamilyDungeonProxy.requestInfo();
  }

  protected override onOpen(): void {
    const model = GameData.FamilyDungeonProxy;
    const { challengeAward, killAward } = model.getCheckPoint(model.challengeLv);
    this.layoutAni.index = Number(this.params.isKill);
    showRewards(this.list_challenge, challengeAward);
    showRewards(this.list_kill, killAward);
  }

  protected override onOpened(): void {
    GameData.SoundProxy.playSound(ResManifest.battleWinSound);
  }

  protected override onClose(): void {
    GameData.BattleFieldProxy.endBattle();
  }
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    FamilyDungeonBattleView: { isKill: boolean };
  }
}
