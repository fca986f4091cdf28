import { startOfDay } from '../../../common/time.ts';
import { formatDate, formatTime } from '../../app/dates.ts';
import { GameData } from '../../app/GameData.ts';
import { frames, image, label, stack } from '../../engine/layout/controls.ts';
import { layout, list, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { rowBackground } from '../../ui/common/bag-rows.ts';
import { popup } from '../../ui/common/frames.ts';
import { PlayerHeadView } from '../../ui/common/player-head.ts';
import { field, onPaper, TEXT_GOOD, TEXT_POWER, textButton } from '../../ui/common/styles.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { getItemIcon } from '../../ui/res/paths.ts';
import { screen } from '../../ui/Screen.ts';
import { on, ScreenMediator } from '../../ui/ScreenMediator.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import type { WorldBossTreasureRecordInfo } from './WorldBossProxy.ts';

const WorldBossTreasureRecordUI = layout(
  'ui.WorldBoss.WorldBossTreasureRecordUI',
  {
    img_row: rowBackground(),
    box_head: view(() => PlayerHeadView, { x: 14, y: 8, scaleX: 0.76, scaleY: 0.76 }),
    lab_name: label({ ...onPaper(28), x: 108, y: 18 }),
    lab_time: label({ ...onPaper(22), x: 108, y: 56 }),
    lab_rewarditem: label({ ...onPaper(26, TEXT_GOOD), right: 92, centerY: -2 }),
    img_rewarditem: image({ width: 64, height: 64, right: 20, centerY: -2 }),
  },
  { width: 620, height: 102 },
);

/** Who opened a box, when, and what was in it. */
class WorldBossTreasureRecordView extends viewOf(() => WorldBossTreasureRecordUI) {
  show({ time, playerID, prize }: WorldBossTreasureRecordInfo): void {
    const player = GameData.FriendProxy.getOrCreatePlayer(playerID);
    this.box_head.show(player, { withLevel: false });
    this.lab_name.text = player.name;
    this.lab_time.text = formatDate(time, 'hh:mm:ss');
    this.lab_rewarditem.text = `${GameData.ItemProxy.getItemTemplate(prize.id)?.name}X${prize.amount}`;
    this.img_rewarditem.skin = getItemIcon(prize.id);
  }
}

const WorldBossTreasureBoxUI = layout(
  'ui.WorldBoss.WorldBossTreasureBoxUI',
  popup('宝  箱  奖  励', 692, 1080, {
    img_room: image(
      { skin: 'res/worldbossreward/baoku.png', centerX: 0, y: 58, scaleX: 0.92, scaleY: 0.92 },
      {
        ani_boxCanReward: frames({
          source: ResManifest.boxCanRewardAni,
          loop: true,
          width: 320,
          height: 320,
          centerX: 0,
          centerY: 20,
        }),
        img_treasurebox: image({ skin: 'res/worldbossreward/baoxiang.png', centerX: 0, bottom: 22 }),
      },
    ),
    lab_leftdrawtimes: label({ ...onPaper(30), x: 50, y: 410 }),
    btn_opentreasurebox: scaleButton({ ...textButton('开 宝 箱', 'orange'), width: 250, right: 40, y: 388 }),
    stack_view: stack(
      { left: 26, right: 26, top: 482, bottom: 32 },
      {
        item0: image(
          { ...field, fill: true },
          {
            lab_countdown: label({ ...onPaper(28, TEXT_POWER), centerX: 0, y: 16 }),
            list_history: list(() => WorldBossTreasureRecordView, { columns: 1, centerX: 0, top: 58, bottom: 8 }),
          },
        ),
        item1: image(
          { ...field, fill: true },
          {
            img_waiting: image({ skin: 'res/worldbossreward/dengdai.png', centerX: 0, centerY: -50 }),
            lab_notavailabletip: label({
              ...onPaper(30),
              text: '活动结束才可以进行开宝箱呦',
              centerX: 0,
              centerY: 110,
            }),
          },
        ),
      },
    ),
  }),
);

/** The player's boxes, which can be opened from the window's end until midnight, and what others have found in theirs. */
export class WorldBossTreasureBoxView extends screen(() => WorldBossTreasureBoxUI) {
  private readonly model = GameData.WorldBossProxy;

  protected override createChildren(): void {
    this.btn_close.clickHandler = () => UIManager.shutdown(this);
    this.btn_opentreasurebox.clickHandler = () => this.model.requestOpenTreasureBox();
    this.ani_boxCanReward.play();
  }

  protected override onOpen(): void {
    this.refreshRecord();
    this.model.requestTreasureRecord();
    this.updateSecond();
  }

  updateSecond(): void {
    const now = GameData.getNowTime();
    this.lab_countdown.text = `倒计时：${formatTime(startOfDay(now, 1) - now)}`;
    this.stack_view.selectedIndex = this.model.isTreasureActivityOpen() ? 0 : 1;
    this.refreshLeftTreasureOpenTimes();
  }

  refreshLeftTreasureOpenTimes(): void {
    const canOpen = this.model.canOpenTreasureBox();
    this.lab_leftdrawtimes.text = `剩余宝箱次数：${this.model.getLeftTreasureOpenTimes()}`;
    this.btn_opentreasurebox.gray = !canOpen;
    this.ani_boxCanReward.visible = canOpen;
  }

  refreshRecord(): void {
    const newestFirst = this.model.treasureRewardRecords.toSorted((a, b) => b.time - a.time);
    this.list_history.show(newestFirst, (row, record) => row.show(record));
  }
}

export class WorldBossTreasureBoxViewMediator extends ScreenMediator<WorldBossTreasureBoxView> {
  override interests = [
    on('SECOND_LOOP', () => this.view.updateSecond()),
    on(['c2s_world_boss_treasure_record_response', 's2c_world_boss_treasure_reward_notify', 'NEW_DAY_COME'], () =>
      this.view.refreshRecord(),
    ),
    on(
      [
        's2c_world_boss_open_treasure_response',
        's2c_world_boss_fire_response',
        // After a lost line, the count of boxes comes just before the records.
        'c2s_world_boss_treasure_record_response',
        'NEW_DAY_COME',
      ],
      () => this.view.refreshLeftTreasureOpenTimes(),
    ),
    on('s2c_player_login_complete_notify', () => GameData.WorldBossProxy.requestTreasureRecord()),
  ];
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    WorldBossTreasureBoxView: object;
  }
}
