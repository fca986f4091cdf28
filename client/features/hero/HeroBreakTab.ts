/*
 * Compares the hero's breakthrough step with the next one, with its cost and level limit, and asks
 * the server for the step. `show` draws the hero it is given, while `raise` takes the selected
 * hero from `HeroDetailProxy` at the moment of the tap. The tab does not change the step itself,
 * so its owner has to call `show` again once the hero has changed.
 */
import { SystemID } from '../../../common/ids.ts';
import { breakCost, maxBreakStep } from '../../../common/rules/hero-growth.ts';
import { heroHints } from '../../../common/rules/hero-hints.ts';
import { heroStatistics } from '../../../common/rules/statistics.ts';
import { GameData } from '../../app/GameData.ts';
import { frames, image, label, row } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import type { HeroInfo } from '../../model/HeroInfo.ts';
import { player } from '../../model/player.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { mark } from '../../ui/badges.ts';
import { CostItemView } from '../../ui/common/CostItemView.ts';
import { HeroStrongItemView } from '../../ui/common/HeroStrongItemView.ts';
import { board, onPaper, TEXT_BAD, TEXT_PLAIN } from '../../ui/common/styles.ts';
import { playOnce } from '../../ui/effects.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { GrowthRow, showGrowth } from './GrowthRow.ts';
import type { GrowthTab } from './growth.ts';

const step = (color: string) => label({ ...onPaper(34), color });

/**
 * `ani_break` starts hidden because `raise` takes its visibility as the sign that the effect is
 * still playing.
 */
const HeroBreakTabUI = layout(
  'ui.Hero.HeroBreakTabUI',
  {
    box_breakHero: view(() => HeroStrongItemView, { centerX: 0, centerY: -220 }),
    lab_break: label({ ...onPaper(32), centerX: 0, centerY: -384 }),
    ani_break: frames({
      source: ResManifest.heroBreakThroughAtlas,
      centerX: 0,
      centerY: -190,
      scaleX: 1.2,
      scaleY: 1.2,
      visible: false,
    }),
    box_panel: image(
      { ...board, width: 640, height: 440, centerX: 0, bottom: 0 },
      {
        row_step: row(
          { centerX: 0, top: 20, gap: 24, align: 'middle' },
          {
            lab_breakBefor: step('#7c3c00'),
            img_arrow: image({ skin: 'res/common/icon/jiantou_1.png' }),
            lab_breakAfter: step('#3f7a1c'),
          },
        ),
        list_property: list(() => GrowthRow, { columns: 1, gap: 4, centerX: 0, top: 74 }),
        lab_costCaption: label({ text: '消 耗：', ...onPaper(26), x: 48, top: 256 }),
        list_breakCost: list(() => CostItemView, { repeatY: 1, gap: 4, x: 140, top: 226 }),
        row_limit: row(
          { right: 44, top: 256, align: 'middle' },
          { lab_limitCaption: label({ text: '需要等级：', ...onPaper(24) }), lab_limit: label(onPaper(26)) },
        ),
        btn_break: scaleButton({ skin: 'res/herostrong/tupoanniu.png', centerX: 0, bottom: 20 }),
      },
    ),
  },
  { width: 720 },
);

export class HeroBreakTab extends viewOf(() => HeroBreakTabUI) implements GrowthTab {
  readonly items = [SystemID.GOLD, SystemID.FOOD] as const;

  protected override createChildren(): void {
    this.btn_break.clickHandler = () => this.raise();
    this.box_breakHero.list_star.visible = false;
  }

  show(hero: HeroInfo): void {
    const { tables, UserProxy } = GameData;
    const { breakStep } = hero;
    // Held at the hero's last step: with a maximum of 10, step 9 gives 10 and step 10 stays 10.
    // The lines below recognise the end by `next` being equal to `breakStep`.
    const next = Math.min(breakStep + 1, maxBreakStep(tables, hero.id));
    // Calculates from a spread copy with another step, so the preview leaves the real hero
    // untouched. The copy has own properties only, without methods from a prototype.
    const statisticsAt = (breakStep: number) => heroStatistics(tables, player, { ...hero, breakStep }, true);
    // A step without an entry counts as level 0.
    const openLv = tables.hero_break.limit.get(next) ?? 0;
    this.box_breakHero.show(hero.id, hero.star);
    this.lab_break.text = this.lab_breakBefor.text = `第${breakStep}阶`;
    this.lab_breakAfter.text = `第${next}阶`;
    showGrowth(this.list_property, statisticsAt(breakStep), statisticsAt(next));
    // The cost is worked out from the hero at its present step, not from `next`.
    this.list_breakCost.show(breakCost(tables, hero), (cell, item) => cell.show(item));
    // The limit applies to the player's level, not the hero's: a level 28 player facing a limit of
    // 30 sees 28/30.
    this.lab_limit.text = `${UserProxy.userInfo.lv}/${openLv}`;
    this.lab_limit.color = UserProxy.hasLv(openLv) ? TEXT_PLAIN : TEXT_BAD;
    this.btn_break.gray = next === breakStep;
    this.lab_costCaption.visible = next > breakStep;
    mark(this.btn_break, heroHints(tables, player, hero).break);
  }

  /** Requests a breakthrough. `isCallback` marks a retry after the player has bought what was missing. */
  private raise(isCallback = false): void {
    // Read again on each call, so a retry after a purchase acts on the hero selected then. One
    // must be selected.
    const hero = GameData.HeroDetailProxy.detailHero!;
    // Ignore taps until the reply has come and the effect has ended, or a double tap would pay for two steps.
    if (SocketManager.isAwaited('c2s_hero_break_up_request') || this.ani_break.visible) return;
    // A refusal ends this attempt without an effect or a message. The callback starts over at the
    // top with `isCallback` set, so the retry passes the guard above again and calls `canBreak`
    // with `false`.
    if (!hero.canBreak(!isCallback, () => this.raise(true))) return;
    // The effect starts along with the request, not with the reply.
    playOnce(this.ani_break);
    SocketManager.sendMsg('c2s_hero_break_up_request', { id: hero.id });
  }
}
