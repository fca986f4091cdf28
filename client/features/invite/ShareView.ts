// The sharing screen, which shows a hero at its maximum level, star and step.

import { GameData } from '../../app/GameData.ts';
import { box } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { RoleInfo } from '../../model/RoleInfo.ts';
import { RankedHeroView } from '../../ui/common/RankedHeroView.ts';
import { ShareItemView } from '../../ui/common/ShareItemView.ts';
import { background } from '../../ui/common/scene-controls.ts';
import { textButton } from '../../ui/common/styles.ts';
import { screen } from '../../ui/Screen.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';

const ShareUI = layout('ui.Share.ShareUI', {
  box_bg: box({}, { img_sky: background('res/scenebg/img_04.jpg') }),
  box_hero: view(() => RankedHeroView, { centerX: 0, top: 190, scaleX: 0.45, scaleY: 0.45 }),
  box_right: view(() => ShareItemView, { width: 720, centerX: 0, top: 24, bottom: 130, mouseThrough: true }),
  btn_back: scaleButton({ ...textButton('返 回', 'orange'), width: 240, centerX: 0, bottom: 32 }),
});

export class ShareView extends screen(() => ShareUI) {
  /**
   * Chooses the hero once, when the screen is built; a later change of hero does not alter it. The
   * back button is set up before the early return, so it works even without a hero.
   */
  protected override createChildren(): void {
    this.btn_back.clickHandler = () => this.leave();
    const { HeroDetailProxy } = GameData;
    // The list is sorted before it is read, since its first entry is the fallback when no hero is
    // selected in the detail screen.
    HeroDetailProxy.sortHeroList();
    const id = (HeroDetailProxy.detailHero ?? HeroDetailProxy.heros[0])?.id;
    // With no hero at all, both hero parts are hidden and the background and back button remain.
    this.box_hero.visible = this.box_right.visible = id !== undefined;
    if (id === undefined) return;
    this.box_hero.reset(id);
    this.box_right.show(RoleInfo.atMaximum(id));
  }
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    ShareView: object;
  }
}
