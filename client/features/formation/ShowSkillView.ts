import { GameData } from '../../app/GameData.ts';
import { box, label, row } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import type { HeroInfo } from '../../model/HeroInfo.ts';
import { onPaper, shade, TEXT_POWER, title } from '../../ui/common/styles.ts';
import { HeroPickItemView, showRoster } from '../../ui/formation/HeroPickItemView.ts';
import { lineupBoard } from '../../ui/formation/lineup-controls.ts';
import { formatNum2Str } from '../../ui/numbers.ts';
import { screen } from '../../ui/Screen.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { HeroSkillsView } from './HeroSkillsView.ts';

const ShowSkillUI = layout('ui.Hero.ShowSkillUI', {
  box_bg: box({}, { img_shade: shade() }),
  box_view: box(
    {},
    {
      box_panel: box(
        { width: 710, height: 1196, centerX: 0, centerY: 14 },
        {
          ...lineupBoard(),
          box_skill: view(() => HeroSkillsView, { centerX: 0, y: 58 }),
          row_fighting: row(
            { x: 52, y: 756, gap: 12, align: 'middle' },
            { lab_caption: label({ ...onPaper(28), text: '战斗力' }), lab_fighting: label(onPaper(40, TEXT_POWER)) },
          ),
          list_hero: list(() => HeroPickItemView, { repeatX: 4, spaceX: 30, centerX: 0, top: 822, bottom: 34 }),
          img_title: title('技 能'),
          btn_close: scaleButton({ skin: 'res/common/btn/guanbi.png', right: -2, top: -30 }),
        },
      ),
    },
  ),
});

/** The skill showcase: one hero with its skills, above all the player's heroes to choose from. */
export class ShowSkillView extends screen(() => ShowSkillUI) {
  private selected: HeroInfo | undefined;

  protected override createChildren(): void {
    const { HeroDetailProxy, BattleArrayProxy } = GameData;
    this.box_skill.btn_back.clickHandler = () => UIManager.shutdown(this);
    this.btn_close.clickHandler = () => {
      UIManager.shutdown(this);
      UIManager.shutdown('BattleArrayView');
    };
    HeroDetailProxy.sortHeroList();
    const { heros } = HeroDetailProxy;
    showRoster(
      this.list_hero,
      heros,
      (cell, hero) =>
        cell.show(hero, { isInLineup: BattleArrayProxy.isInBattleArray(hero.id), isChosen: hero === this.selected }),
      hero => this.select(hero),
    );
    if (heros[0]) this.select(heros[0]);
  }

  private select(hero: HeroInfo): void {
    this.selected = hero;
    this.box_skill.show(hero);
    this.lab_fighting.text = formatNum2Str(hero.getFighting());
    this.list_hero.refresh();
  }
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    ShowSkillView: object;
  }
}
