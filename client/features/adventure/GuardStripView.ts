/*
 * Shows one of three states at the foot of the scene, read afresh from the proxies at each call of
 * show. While neither a guard nor a rescue is waiting, a small hero runs along a progress bar;
 * otherwise the bar gives way to a prompt, and a rescue takes precedence over a guard. The bar's
 * value also decides where the runner stands, so it has to be set before he is placed.
 */
import { GameData } from '../../app/GameData.ts';
import { box, image, label, progress } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { AdventureHeroView } from '../../ui/common/AdventureHeroView.ts';
import { CageView } from './CageView.ts';
import { showLooping } from './looping.ts';

/**
 * Background and bar share this box, and the runner's position is worked out from it.
 */
const TRACK = { x: 44, y: 76, width: 500 };
const RUNNER_PX_PER_MS = 0.1;
/** A step moves the runner by a few px only, so he is given time to lift his feet. */
const SHORTEST_RUN_MS = 500;
export const STRIP_CAGE_SCALE = 0.35;

const badge = (rank: string) => image({ skin: `res/common/icon/${rank}.png`, x: 424, centerY: 15 });

const GuardStripUI = layout(
  'ui.Adventure.GuardStripUI',
  {
    img_strip: image({ skin: 'res/adventure/damowangchangjing.png' }),
    ani_attackboss: image({ skin: 'res/adventure/010048.png', x: -6, y: -7 }),
    box_lamp: view(() => CageView, { x: 622, y: 106, scaleX: STRIP_CAGE_SCALE, scaleY: STRIP_CAGE_SCALE }),
    img_unknowcat: image({ skin: 'res/adventure/longzi.png', x: 574, y: 8 }),
    lab_boosgrade: label({ font: 'mingci1', fontSize: 32, centerX: -262, centerY: -3 }),
    lab_bosstip: label({ font: 'mingci1', fontSize: 30, align: 'center', centerX: 8, centerY: -3 }),
    img_SR: badge('SR'),
    img_SSR: badge('SSR'),
    box_bossprogress: box(
      { fill: true },
      {
        img_bossprogressbg: image({ skin: 'res/adventure/damowangchangjing1.png', ...TRACK }),
        progress_boss: progress({ skin: 'res/adventure/progress.png', sizeGrid: '0,13,0,13', ...TRACK }),
        lab_bossprogress: label({ font: 'mingci1', fontSize: 30, centerX: -58, centerY: -25 }),
      },
    ),
  },
  {
    width: 704,
    height: 128,
    timelines: { attackBossAni: { fps: 24, keys: { ani_attackboss: { alpha: { 0: 1, 25: 0, 50: 1 } } } } },
  },
);

/** The strip at the foot of the scene: the way to the guard, the waiting guard, or the hero who can be freed. */
export class GuardStripView extends viewOf(() => GuardStripUI) {
  /**
   * Made at the first show that finds a hero in the battle array, then kept.
   */
  private progressHero: AdventureHeroView | undefined;

  /** With `isUpdate` the runner runs to his new place. */
  show(isUpdate: boolean): void {
    const { AdventureProxy, LampProxy } = GameData;
    const { planetLv } = LampProxy;
    const [canRescue, hasGuard] = [LampProxy.canRescueHero(), LampProxy.canChallengeBoss()];
    const total = AdventureProxy.getSpecificEventRequireAdventureTimes() ?? 0;
    // Capped, so that extra adventures do not push the bar and the runner past the end: 12 of 10
    // counts as 10.
    const step = Math.min(AdventureProxy.adventureCount, total);
    this.lab_bossprogress.text = `第${planetLv}关  步数${step}／${total}`;
    // With no steps required the value is 0; a plain division would give NaN and carry it into the
    // runner's x.
    this.progress_boss.value = total && step / total;
    this.placeRunner(isUpdate);
    this.box_bossprogress.visible = !canRescue && !hasGuard && total > 0;
    showLooping(this.ani_attackboss, this.attackBossAni, hasGuard);
    this.box_lamp.lampSkeleton.visible = hasGuard;
    this.img_unknowcat.visible = !hasGuard;

    const isChallenge = hasGuard && !canRescue;
    // Every fifth level promises a rank: 5 and 15 show SR, 10 and 20 show SSR. The SR line reads
    // the SSR badge's visibility and so must follow it.
    const promisesRank = isChallenge && planetLv % 5 === 0;
    this.lab_boosgrade.visible = isChallenge;
    this.lab_boosgrade.text = `第${planetLv}关`;
    this.lab_bosstip.visible = canRescue || hasGuard;
    this.lab_bosstip.text = canRescue
      ? '主人,可以解救喵喵了哦'
      : `主人,快点击这里解救喵喵${promisesRank ? '\n当前关必出        ' : ''}`;
    this.img_SSR.visible = promisesRank && planetLv % 10 === 0;
    this.img_SR.visible = promisesRank && !this.img_SSR.visible;
  }

  private placeRunner(isUpdate: boolean): void {
    // 3 steps of 10 give 44 + 0.3 * 500 = 194.
    const x = TRACK.x + this.progress_boss.value * TRACK.width;
    const runner = this.progressHero ?? this.addRunner();
    if (!runner) return;
    // He only runs forward. A run of 150 px takes 1500 ms, while one of 5 px would take 50 ms and
    // is stretched to 500. When the bar falls back, he is put in his new place at once.
    if (isUpdate && x > runner.x) runner.moveTo(Math.max(SHORTEST_RUN_MS, (x - runner.x) / RUNNER_PX_PER_MS), x);
    else {
      // Ends a run that may still be going before x is set by hand.
      runner.onMoveComplete();
      runner.x = x;
    }
  }

  private addRunner(): AdventureHeroView | undefined {
    // Takes the first hero of the battle array. If there is none, no runner is kept and the next
    // show tries again.
    const [heroID] = GameData.BattleArrayProxy.getBattleArray().battleHeroes.values();
    if (!heroID) return undefined;
    const runner = this.box_bossprogress.addChild(new AdventureHeroView());
    runner.init(heroID);
    runner.isHideHp = true;
    this.progressHero = runner.scale(0.36).pos(TRACK.x, TRACK.y + 18);
    return runner;
  }
}
