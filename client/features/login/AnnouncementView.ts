/*
 * Shows the fetched announcement in a popup, or a sleeping hero with a default text when there is
 * none. The layout starts out with the default text and the hero. On opening, the view reads the
 * proxy once and either keeps that state or replaces it with the announcement.
 */
import { GameData } from '../../app/GameData.ts';
import { box, image, label, panel } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { HeroAniItemView } from '../../ui/common/HeroAniItemView.ts';
import { onPaper, shade } from '../../ui/common/styles.ts';
import { screen } from '../../ui/Screen.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { partsOf } from './parts.ts';

/** The id of the sleeping hero that is shown when there is no announcement. */
const SLEEPING_HERO_ID = 901002;

const { board, sheet, ribbon, textButton } = partsOf('announcement');

/**
 * The text panel lies inside the sheet, 24 px in from its sides and 20 px from its top and bottom,
 * so the two sets of margins must change together.
 */
const AnnouncementUI = layout('ui.Login.AnnouncementUI', {
  box_bg: box({}, { img_dark: shade() }),
  box_view: box(
    {},
    {
      box_panel: box(
        { width: 620, height: 640, centerX: 0, centerY: 0 },
        {
          img_board: image({ ...board, fill: true }),
          img_title: ribbon('公告'),
          img_sheet: image({ ...sheet, left: 34, right: 34, top: 66, bottom: 136 }),
          panel_content: panel(
            { left: 58, right: 58, top: 86, bottom: 156 },
            {
              lab_content: label({ text: '暂无公告', ...onPaper(28), left: 0, right: 0, wordWrap: true, leading: 12 }),
            },
          ),
          box_sleeper: view(() => HeroAniItemView, { centerX: 0, y: 214, scaleX: 0.46, scaleY: 0.46 }),
          btn_confirm: scaleButton({ ...textButton('确定', 'orange'), centerX: 0, bottom: 46 }),
        },
      ),
    },
  ),
});

/** The announcement popup. Opening it marks the announcement as seen. */
export class AnnouncementView extends screen(() => AnnouncementUI) {
  protected override createChildren(): void {
    this.btn_confirm.clickHandler = () => this.leave();
  }

  protected override onOpen(): void {
    const { announcementInfo } = GameData.AnnouncementProxy;
    // Without an announcement, the layout's default text stays and is only centred. Nothing is
    // marked as seen, because there is no id to save.
    if (!announcementInfo) {
      this.lab_content.align = 'center';
      this.box_sleeper.reset(SLEEPING_HERO_ID);
      return;
    }
    this.box_sleeper.visible = false;
    this.lab_title.text = announcementInfo.title ?? '公告';
    // The fallback replaces only a missing text; an empty one is shown as it is.
    this.lab_content.text = announcementInfo.content ?? '暂无公告';
    GameData.AnnouncementProxy.markSeen();
  }
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    AnnouncementView: object;
  }
}
