// The formation screen edits the default formation. A tap or a drag changes the model and asks the server at once; the
// screen redraws when the server's notice comes. Its second view slides over the first and shows one hero's skills.
import { GameData } from '../../app/GameData.ts';
import { tweens } from '../../engine/core/tween.ts';
import type { HeroInfo } from '../../model/HeroInfo.ts';
import { player } from '../../model/player.ts';
import { type HeroPickItemView, showRoster } from '../../ui/formation/HeroPickItemView.ts';
import { showLineupTotal, wireLineupStage } from '../../ui/formation/lineup-controls.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { BattleArrayUI, SKILL_VIEW_Y } from './BattleArrayUI.ts';

const SLIDE_MS = 500;

export class BattleArrayView extends screen(() => BattleArrayUI) {
  private readonly battleArrayInfo = GameData.BattleArrayProxy.getBattleArray();
  /** The hero of the skill view; none in the formation view. */
  private selectHero: HeroInfo | undefined;
  /** Where the roster was scrolled to before the skill view opened. */
  private position = 0;

  protected override createChildren(): void {
    const { battleArrayInfo } = this;
    this.img_bg.on('click', this, this.leave);
    this.btn_close.clickHandler = () => this.leave();
    this.btn_goSkill.clickHandler = () => this.openSkills();
    this.box_skill.btn_back.clickHandler = () => this.closeSkills();
    this.btn_achievementaddition.clickHandler = () => UIManager.startup('AchievementAdditionView');
    this.btn_assistant.clickHandler = () => this.goTo('AssistantView');
    wireLineupStage(this, {
      swap: (from, to) => battleArrayInfo.requestInterchangeHero(from, to),
      remove: heroID => battleArrayInfo.requestRemoveHero(heroID, true),
    });
  }

  protected override onOpen(): void {
    const { HeroDetailProxy } = GameData;
    HeroDetailProxy.sortHeroList();
    showRoster(
      this.list_hero,
      HeroDetailProxy.heros,
      (cell, hero) => this.showCell(cell, hero),
      hero => this.pick(hero),
    );
    this.refreshView();
  }

  /** As an update the fighting power rolls to its new value. */
  refreshView(isUpdate = false): void {
    const { battleArrayInfo, selectHero } = this;
    this.btn_assistant.gray = player.user.lv < GameData.tables.hero_fetter.openLv;
    this.list_hero.refresh();
    showLineupTotal(this, battleArrayInfo.getFighting(), isUpdate);
    this.box_slots.show(battleArrayInfo.battleHeroes);
    if (selectHero) this.box_skill.show(selectHero);
  }

  private showCell(cell: HeroPickItemView, hero: HeroInfo): void {
    cell.show(hero, {
      isInLineup: this.battleArrayInfo.hasHero(hero.id),
      isAssistant: this.battleArrayInfo.hasAssistantHero(hero.id),
      isChosen: hero === this.selectHero,
    });
  }

  private pick(hero: HeroInfo): void {
    if (this.selectHero) this.select(hero);
    else if (GameData.BattleArrayProxy.isInBattleArray(hero.id)) this.battleArrayInfo.requestRemoveHero(hero.id, true);
    else this.battleArrayInfo.requestAddHero(hero.id, undefined, true);
  }

  private select(hero: HeroInfo | undefined): void {
    this.selectHero = hero;
    this.refreshView();
  }

  private openSkills(): void {
    const { scrollBar } = this.list_hero;
    this.position = scrollBar.value;
    scrollBar.value = 0;
    this.showSkillView(true);
    this.box_skill.y = this.belowStage;
    tweens.to(this.box_skill, { y: SKILL_VIEW_Y }, SLIDE_MS, 'cubicOut');
    this.select(GameData.HeroDetailProxy.heros[0]);
  }

  private closeSkills(): void {
    if (!this.selectHero) return;
    this.list_hero.scrollBar.value = this.position;
    tweens.stop(this.box_skill);
    tweens.to(this.box_skill, { y: this.belowStage }, SLIDE_MS, 'cubicIn', () => this.showSkillView(false));
    this.select(undefined);
  }

  private showSkillView(isShown: boolean): void {
    this.box_skill.visible = isShown;
    this.box_battle.visible = this.btn_goSkill.visible = !isShown;
  }

  /** The bottom edge of the stage, in the panel's coordinates. */
  private get belowStage(): number {
    return this.height - this.box_panel.y;
  }
}

export class BattleArrayViewMediator extends ScreenMediator<BattleArrayView> {
  override interests = [
    on(
      [
        's2c_update_player_battlearray_notify',
        's2c_hero_fetter_support_update_response',
        's2c_hero_resonate_lev_upgrade_response',
      ],
      () => this.view.refreshView(true),
    ),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    BattleArrayView: object;
  }
}
