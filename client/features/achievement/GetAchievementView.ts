// The popup that presents the title of a claimed point tier.
import { ShareEventID } from '../../../common/enums/invite.ts';
import type { AchievementPointTplInfo } from '../../../common/tables/achievement.ts';
import { GameData } from '../../app/GameData.ts';
import { GameTool } from '../../app/GameTool.ts';
import { box, image, label, row } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { board, onPaper, shade, TEXT_POWER, textButton, title } from '../../ui/common/styles.ts';
import { getAchievementBadge } from '../../ui/res/paths.ts';
import { screen } from '../../ui/Screen.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';

/**
 * The board sits in the middle of the screen, 20 px higher. Its parts are placed by `y` from its
 * top, but the buttons hang 44 px above its bottom edge. `img_achievebadge`, `lab_title` and
 * `lab_point` have no skin or text of their own here, because these depend on the tier and the
 * player.
 */
const GetAchievementUI = layout('ui.Achievement.GetAchievementUI', {
  box_bg: box({}, { img_dark: shade() }),
  box_view: box(
    {},
    {
      img_board: image(
        { ...board, width: 580, height: 680, centerX: 0, centerY: -20 },
        {
          img_heading: title('获得称号'),
          img_stage: image({ skin: 'res/achievement/banjiang.png', centerX: 0, y: 52 }),
          img_achievebadge: image({ width: 190, height: 190, centerX: 0, y: 128 }),
          lab_title: label({ ...onPaper(52, TEXT_POWER), centerX: 0, y: 368 }),
          lab_desc: label({ text: '我达成成就啦', ...onPaper(28), centerX: 0, y: 440 }),
          box_points: row(
            { centerX: 0, y: 486, gap: 8, align: 'middle' },
            {
              lab_pointTitle: label({ text: '成就点数', ...onPaper(28) }),
              img_pointbadge: image({ skin: 'res/achievement/chengjiudian.png' }),
              lab_point: label(onPaper(32, TEXT_POWER)),
            },
          ),
          box_buttons: row(
            { centerX: 0, bottom: 44, gap: 40 },
            {
              btn_confirm: scaleButton({ ...textButton('确 定', 'orange'), width: 190 }),
              btn_share: scaleButton({ ...textButton('分 享', 'blue'), width: 190 }),
            },
          ),
        },
      ),
    },
  ),
});

/**
 * The opener passes the whole table row of the tier. The popup reads only its `id`, for the badge,
 * and its `titleName`.
 */
interface Params {
  pointInfo: AchievementPointTplInfo;
}

export class GetAchievementView extends screen(() => GetAchievementUI)<Params> {
  /**
   * Everything is filled in once, from `params`, so these must be set before this runs.
   */
  protected override createChildren(): void {
    const { id, titleName } = this.params.pointInfo;
    // Confirming only closes the popup. It sends no claim.
    this.btn_confirm.clickHandler = () => UIManager.shutdown(this);
    this.btn_share.clickHandler = () => GameData.SDKProxy.showShareWithId(ShareEventID.Achievement);
    // The button has its handler either way, but is hidden where sharing is not enabled.
    this.btn_share.visible = GameTool.EnableShare;
    this.img_achievebadge.skin = getAchievementBadge(id);
    this.img_board.in.lab_title.text = titleName;
    // This is the player's total, not the tier's threshold. A change while the popup is open does
    // not show.
    this.lab_point.text = `${GameData.AchievementProxy.achievementPoint}`;
  }
}

/**
 * Merges this screen's parameters into `Screens`, for type checking alone. It adds nothing at run
 * time.
 */
declare module '../../ui/UIManager.ts' {
  interface Screens {
    GetAchievementView: Params;
  }
}
