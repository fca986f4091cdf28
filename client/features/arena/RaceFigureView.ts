// A contestant's hero with the badge of its place: the player's own, and each opponent's on its platform.
import type { Lineup } from '../../../common/rules/player.ts';
import { GameData } from '../../app/GameData.ts';
import { box, image, label } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import { writeName } from '../../ui/common/player-head.ts';
import { onPaper, TEXT_POWER } from '../../ui/common/styles.ts';
import { formatNum2Str } from '../../ui/numbers.ts';
import { getRankingMark, getRolePortrait } from '../../ui/res/paths.ts';
import { scaleButton } from '../../ui/widgets/controls.ts';
import { onTap } from '../../ui/widgets/press.ts';
import type { RaceInfo } from './RaceProxy.ts';

const MEDAL_GLOWS = ['hongguang', 'huang', 'chengguang'];
const PLATFORMS = ['06', '05', '04', '03'];
/** Every other opponent stands this far to the right, which makes the staircase. */
const STAIR_PX = 100;
const breath = { 0: 0.8, 30: 0.76, 60: 0.8 };

const RaceFigureUI = layout(
  'ui.Race.RaceFigureUI',
  {
    img_platform: image({ centerX: 0, y: 196 }),
    img_effect: image({ centerX: 0, y: 46, mouseEnabled: false }),
    img_hero: image({ x: 150, y: 228, anchorX: 0.5, anchorY: 0.95 }),
    img_spnum: image({ x: 0, y: 150, mouseEnabled: false }),
    lab_num: label({ font: 'mingci1', fontSize: 32, x: 0, y: 212, mouseEnabled: false }),
    lab_name: label({ ...onPaper(24), centerX: 0, y: 257 }),
    lab_fighting: label({ ...onPaper(22, TEXT_POWER), centerX: 0, y: 286 }),
  },
  {
    width: 288,
    height: 330,
    timelines: { ani_heroIdle: { fps: 30, loop: true, keys: { img_hero: { scaleX: breath, scaleY: breath } } } },
  },
);

interface Contestant {
  /** The ladder index, from 0. */
  readonly rank: number;
  readonly name: string;
  readonly power: number;
  readonly heroes: Lineup;
}

export class RaceFigureView extends viewOf(() => RaceFigureUI) {
  show({ rank, name, power, heroes }: Contestant, platform: string): void {
    const glow = MEDAL_GLOWS[rank];
    this.img_platform.skin = `res/arena/jingjichang_${platform}.png`;
    this.img_hero.skin = getRolePortrait([...heroes.values()][0]);
    this.img_effect.skin = glow ? `res/qualitylight/${glow}.png` : '';
    this.img_spnum.skin = glow ? getRankingMark(rank) : '';
    this.lab_num.text = glow ? '' : `${rank + 1}名`;
    writeName(this.lab_name, name);
    this.lab_fighting.text = `战斗力:${formatNum2Str(power)}`;
  }
}

const RaceItemUI = layout(
  'ui.Race.RaceItemUI',
  {
    box_stair: box(
      { width: 288, height: 330, mouseThrough: true },
      {
        box_figure: view(() => RaceFigureView, { mouseThrough: true }),
        img_detail: scaleButton({ skin: 'res/common/btn/xiangqing.png', right: 0, y: 184 }),
      },
    ),
  },
  { width: 288 + STAIR_PX, height: 330 },
);

export class RaceItemView extends viewOf(() => RaceItemUI) {
  private opponent!: RaceInfo;

  protected override createChildren(): void {
    this.mouseThrough = true;
    onTap(this.box_figure.img_hero, () => this.challenge());
    this.img_detail.clickHandler = () => this.openCard();
  }

  show(opponent: RaceInfo, index: number): void {
    const { name, battleValue, battleHeroes } = GameData.FriendProxy.getOrCreatePlayer(opponent.playerID);
    const contestant = { rank: opponent.rank, name, power: battleValue, heroes: battleHeroes };
    this.opponent = opponent;
    this.box_stair.x = index % 2 ? 0 : STAIR_PX;
    this.box_figure.show(contestant, PLATFORMS[index % PLATFORMS.length]!);
  }

  challenge(): void {
    GameData.RaceProxy.requestPK(this.opponent);
  }

  private openCard(): void {
    // Set for each card, because the ranking names itself whenever it is opened above the arena.
    GameData.VisitProxy.backView = 'RaceView';
    GameData.FriendProxy.openCard(this.opponent.playerID);
  }
}
