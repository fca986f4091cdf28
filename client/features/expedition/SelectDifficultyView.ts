import { DIFFICULTIES, type Difficulty, planetMonsters, totalCombat } from '../../../common/rules/expedition.ts';
import { GameData } from '../../app/GameData.ts';
import { image, label, row } from '../../engine/layout/controls.ts';
import { layout, list } from '../../engine/layout/layout.ts';
import { popup } from '../../ui/common/frames.ts';
import { onColor, onPaper, TEXT_POWER, textButton } from '../../ui/common/styles.ts';
import { formatNum2Str } from '../../ui/numbers.ts';
import { getItemIcon } from '../../ui/res/paths.ts';
import { screen } from '../../ui/Screen.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { smallStar } from './controls.ts';
import { CARD_SIZE, CARDS } from './planet-bonuses.ts';

const LOOKS = {
  1: { name: '简单', card: CARDS.green },
  2: { name: '普通', card: CARDS.blue },
  3: { name: '困难', card: CARDS.red },
} as const;
const REWARD_ROWS = 2;

const RewardUI = layout(
  'ui.PlanetAdventure.DifficultyRewardUI',
  { img_item: image({ width: 52, height: 52 }), lab_num: label({ ...onPaper(28), x: 64, centerY: 0 }) },
  { width: 130, height: 54 },
);

const SelectDifficultyItemUI = layout(
  'ui.PlanetAdventure.SelectDifficultyItemUI',
  {
    img_bg: image({ fill: true }),
    lab_level: label({ ...onColor(38), centerX: 0, y: 54 }),
    box_star: row(
      { centerX: 0, y: 118, gap: 2, align: 'middle' },
      {
        lab_starCaption: label({ ...onPaper(24), text: '可获得：' }),
        lab_star: label(onPaper(28, TEXT_POWER)),
        img_star: smallStar(),
      },
    ),
    list_reward: list(() => RewardUI, { columns: 1, repeatY: REWARD_ROWS, centerX: 0, y: 158 }),
    lab_powerCaption: label({ ...onPaper(22), text: '推荐战力：', centerX: 6, y: 274 }),
    lab_battlevalue: label({ ...onPaper(28, TEXT_POWER), centerX: 0, y: 302 }),
    btn_challenge: scaleButton({ ...textButton('挑 战', 'orange'), width: 160, centerX: 0, bottom: 22 }),
  },
  CARD_SIZE,
);

const SelectDifficultyUI = layout(
  'ui.PlanetAdventure.SelectDifficultyUI',
  popup('', 692, 590, {
    lab_subtitle: label({ ...onPaper(30), text: '选择难度', centerX: 0, y: 60 }),
    list_level: list(() => SelectDifficultyItemUI, { repeatY: 1, gap: 6, centerX: 0, y: 106 }),
  }),
);

/** The last step before a fight on a planet: the three difficulties with what each of them pays. */
export class SelectDifficultyView extends screen(() => SelectDifficultyUI)<{ checkPoint: number }> {
  protected override createChildren(): void {
    this.btn_close.clickHandler = () => UIManager.shutdown(this);
  }

  protected override onOpen(): void {
    const checkpoint = GameData.PlanetAdventureProxy.dungeonInfo.checkPoint.named(this.params.checkPoint)!;
    this.lab_title.text = checkpoint.name;
    this.list_level.show(DIFFICULTIES, (cell, difficulty) => {
      const { name, card } = LOOKS[difficulty];
      cell.img_bg.skin = card.skin;
      cell.lab_level.text = name;
      cell.lab_level.color = card.color;
      cell.lab_star.text = `${difficulty}`;
      cell.lab_battlevalue.text = formatNum2Str(totalCombat(planetMonsters(checkpoint, difficulty)));
      cell.btn_challenge.clickHandler = () => this.challenge(difficulty);
      cell.list_reward.show(checkpoint.rewards.get(difficulty)?.slice(0, REWARD_ROWS) ?? [], (line, { id, amount }) => {
        line.img_item.skin = getItemIcon(id);
        line.lab_num.text = `${amount}`;
        UIManager.addTipItem(line.img_item, id);
      });
    });
  }

  private challenge(difficulty: Difficulty): void {
    GameData.PlanetAdventureProxy.requestFight(this.params.checkPoint, difficulty);
    UIManager.shutdown(this);
  }
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    SelectDifficultyView: { checkPoint: number };
  }
}
