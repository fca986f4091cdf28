// The popup with the ten point tiers as cups.
import { TaskStatus } from '../../../common/enums/welfare.ts';
import { GameData } from '../../app/GameData.ts';
import { box, image, label } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { closeButton } from '../../ui/common/frames.ts';
import { board, field, onColor, onPaper, shade, title } from '../../ui/common/styles.ts';
import { getAchievementBadge } from '../../ui/res/paths.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { PointBarView } from './PointBarView.ts';

/**
 * Shows the point tiers as a three-column grid of badges below the point bar. Opening the popup
 * fills it through refreshView, and the mediator calls the same method when a message changes the
 * claims or the points. The view stores no tier data of its own: each refresh reads the tiers and
 * their statuses from AchievementProxy again.
 */
const badgeCell = box(
  { width: 192, height: 200 },
  {
    img_bg: image({ skin: 'res/achievement/jiazi.png', centerX: 0, y: 112 }),
    img_badge: image({ centerX: 0, y: 14 }),
    lab_title: label({ ...onColor(26), centerX: 0, y: 128 }),
    lab_require: label({ ...onPaper(22), centerX: 0, y: 172 }),
  },
);

const AchievementActivationUI = layout('ui.Achievement.AchievementActivationUI', {
  box_bg: box({}, { img_dark: shade() }),
  box_view: box(
    {},
    {
      img_board: image(
        { ...board, width: 668, height: 1064, centerX: 0, centerY: 10 },
        {
          img_title: title('成就称号'),
          box_pointBar: view(() => PointBarView, { centerX: 0, y: 62 }),
          img_field: image({ ...field, left: 28, right: 28, top: 186, bottom: 34 }),
          list_badge: list(badgeCell, { columns: 3, gap: 6, centerX: 0, top: 194, bottom: 44 }),
          btn_close: closeButton({ left: -12, top: -20 }),
        },
      ),
    },
  ),
});

export class AchievementActivationView extends screen(() => AchievementActivationUI) {
  protected override createChildren(): void {
    this.btn_close.clickHandler = () => UIManager.shutdown(this);
  }

  protected override onOpen(): void {
    this.refreshView();
    // The slide needs the cells that refreshView has just filled, so it comes second. It belongs
    // to the opening alone; a refresh caused by a message does not replay it.
    UIManager.listItemSlide(this.list_badge);
  }

  refreshView(): void {
    const { AchievementProxy } = GameData;
    this.box_pointBar.refresh();
    this.list_badge.show(AchievementProxy.getAllPointInfos(), ({ in: cell }, tier) => {
      // Running means unclaimed and still short of points, so a tier lights up once it is reached,
      // before its reward is claimed. With 120 points, an unclaimed tier of 100 is in colour and
      // one of 150 is gray.
      const isLocked = AchievementProxy.getPointStatus(tier) === TaskStatus.Running;
      cell.img_badge.skin = getAchievementBadge(tier.id);
      cell.img_badge.gray = isLocked;
      cell.lab_title.text = tier.titleName;
      // The empty text matters too: it clears the requirement from a cell that showed a locked
      // tier before this refresh.
      cell.lab_require.text = isLocked ? `${tier.point}点成就激活` : '';
    });
  }
}

export class AchievementActivationViewMediator extends ScreenMediator<AchievementActivationView> {
  /**
   * The full state can replace the points as well as the claimed tiers, so it may unlock cells,
   * not just confirm a claim.
   */
  override interests = [
    on(['s2c_achievement_get_point_reward_response', 's2c_achievement_data_notify'], () => this.view.refreshView()),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    AchievementActivationView: object;
  }
}
