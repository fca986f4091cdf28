/*
 * Puts one hero on a full-screen scene, with a details panel drawn by `ShareItemView` beside the
 * ranked figure. The `params` alone decide the content, which is filled in once in
 * `createChildren`; nothing here listens for later changes. The panel describes the player's own
 * hero when 'Detail' finds one, and otherwise a hero built by `RoleInfo.atMaximum`.
 */
import { GameData } from '../../app/GameData.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { RoleInfo } from '../../model/RoleInfo.ts';
import { backButton } from '../../ui/common/frames.ts';
import { RankedHeroView } from '../../ui/common/RankedHeroView.ts';
import { ShareItemView } from '../../ui/common/ShareItemView.ts';
import { background } from '../../ui/common/scene-controls.ts';
import { title } from '../../ui/common/styles.ts';
import { screen } from '../../ui/Screen.ts';
import { type Screens, UIManager } from '../../ui/UIManager.ts';

const HeroPreviewUI = layout('ui.Hero.HeroPreviewUI', {
  img_maskbg: background('res/scenebg/img_04.jpg'),
  box_hero: view(() => RankedHeroView, { centerX: 0, top: 258, scaleX: 0.45, scaleY: 0.45 }),
  box_right: view(() => ShareItemView, { width: 720, centerX: 0, top: 92, bottom: 16, mouseThrough: true }),
  img_title: title('喵  喵', { top: 10 }),
  btn_back: backButton(),
});

export class HeroPreviewView extends screen(() => HeroPreviewUI)<Screens['HeroPreviewView']> {
  protected override createChildren(): void {
    const { heroID, viewType } = this.params;
    const owned = viewType === 'Detail' ? GameData.RoleProxy.getHero(heroID) : undefined;
    this.btn_back.clickHandler = () => UIManager.shutdown(this);
    this.box_hero.reset(heroID);
    // A 'Detail' request for a hero that `getHero` does not find ends like a preview: `owned` is
    // undefined, so the maximum is shown and the flag is false.
    this.box_right.show(owned ?? RoleInfo.atMaximum(heroID), !!owned);
  }
}

type HeroPreviewViewType = 'Preview' | 'Detail';

declare module '../../ui/UIManager.ts' {
  interface Screens {
    /** Shows any hero at its maximum or, with 'Detail', the player's own hero as it is. */
    HeroPreviewView: { heroID: number; viewType?: HeroPreviewViewType };
  }
}
