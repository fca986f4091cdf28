// The victory and defeat popups. What they show depends on the kind of the fight; closing either ends the fight.
import type { ItemInfo } from '../../../common/tables/shared.ts';
import { GameData } from '../../app/GameData.ts';
import type { Skeleton } from '../../engine/anim/skeleton.ts';
import { tweens } from '../../engine/core/tween.ts';
import type { Node } from '../../engine/display/node.ts';
import { playEmblem } from '../../ui/common/result-emblem.ts';
import { showStars } from '../../ui/common/stars.ts';
import { ResManifest } from '../../ui/res/manifest.ts';
import { screen } from '../../ui/Screen.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { PoolManager } from '../../ui/widgets/PoolManager.ts';
import { BattleResultUI, PANEL_WIDTH_PX } from './BattleResultUI.ts';
import { currentKind, type ResultContent } from './kinds.ts';

const PADDING_TOP_PX = 92;
const PADDING_BOTTOM_PX = 70;
const GAP_PX = 16;
const MAX_STARS = 3;
const STAR_POP_MS = 220;
const REWARD_SCALE = 0.7;
const REWARD_COLUMNS = 4;
/** More rows than these scroll. */
const REWARD_ROWS = 2;
const REWARDS_WIDTH_PX = PANEL_WIDTH_PX - 110;

interface Outcome {
  readonly emblem: 'victory' | 'failure';
  readonly panel: string;
  readonly sound: string;
}

abstract class BattleResultView extends screen(() => BattleResultUI) {
  protected abstract readonly outcome: Outcome;
  private emblem: Skeleton | null = null;

  /** Fills the parts of the panel that this result needs, and returns them from top to bottom. */
  protected abstract fillContent(): Node[];

  protected override createChildren(): void {
    this.img_maskbg.on('click', this, () => UIManager.shutdown(this));
    this.img_bg.skin = this.outcome.panel;
    this.stack(this.fillContent());
    this.emblem = playEmblem(this.outcome.emblem, this.box_ani);
  }

  protected override onOpened(): void {
    GameData.SoundProxy.playSound(this.outcome.sound);
  }

  protected override onClosed(): void {
    PoolManager.recoverSkeleton(this.emblem);
  }

  protected override onClose(): void {
    // Not only a tap closes the popup, also a jump to another screen. The fight must not outlive it.
    GameData.BattleFieldProxy.endBattle();
  }

  protected showRewards({ rewards = [], isSingleRow }: ResultContent): Node[] {
    if (!rewards.length) return [];
    const { list_reward } = this;
    list_reward.columns = isSingleRow ? rewards.length : Math.min(rewards.length, REWARD_COLUMNS);
    list_reward.direction = 'vertical';
    list_reward.repeatY = Math.min(REWARD_ROWS, Math.ceil(rewards.length / list_reward.columns));
    list_reward.show(rewards, (cell, { id, amount }: ItemInfo) => cell.setItem(id, amount));
    list_reward.scale(Math.min(REWARD_SCALE, REWARDS_WIDTH_PX / list_reward.width));
    return [this.box_rewardtip, list_reward];
  }

  private stack(parts: readonly Node[]): void {
    for (const part of this.box_content.children) part.visible = parts.includes(part);
    let y = PADDING_TOP_PX;
    for (const part of parts) {
      part.top = y;
      y += part.height * part.scaleY + GAP_PX;
    }
    this.box_panel.height = y - GAP_PX + PADDING_BOTTOM_PX;
  }
}

export class BattleVictoryView extends BattleResultView {
  protected override readonly outcome: Outcome = {
    emblem: 'victory',
    panel: 'res/battleresult/panel_victory.png',
    sound: ResManifest.battleWinSound,
  };

  protected override fillContent(): Node[] {
    this.img_rays.skin = 'res/battleresult/rays.png';
    const content = currentKind().victory?.(GameData.BattleFieldProxy.battleInfo) ?? {};
    const parts = [
      ...(content.showsSealTip ? [this.lab_sealtip] : []),
      ...(content.stars === undefined ? [] : [this.showStars(content.stars)]),
      ...(content.showsStarCondition ? [this.lab_dungeon] : []),
      ...this.showRewards(content),
    ];
    return parts.length ? parts : [this.box_pk];
  }

  private showStars(count: number): Node {
    showStars(this.list_copystar, count, MAX_STARS);
    for (const [index, star] of this.list_copystar.cells.slice(0, count).entries()) {
      tweens.from(star, { zoom: 0 }, STAR_POP_MS, 'backOut', null, (index + 1.5) * STAR_POP_MS);
    }
    return this.list_copystar;
  }
}

export class BattleDefeatView extends BattleResultView {
  protected override readonly outcome: Outcome = {
    emblem: 'failure',
    panel: 'res/battleresult/panel_defeat.png',
    sound: ResManifest.battleFailSound,
  };

  protected override fillContent(): Node[] {
    this.btn_strong.clickHandler = () => this.goStronger();
    const rewards = this.showRewards(currentKind().defeat?.() ?? {});
    return [...(rewards.length ? rewards : [this.box_defeat]), this.btn_strong];
  }

  private goStronger(): void {
    UIManager.startup('StrongerView');
    GameData.BattleFieldProxy.endBattle(true);
    UIManager.shutdown(this);
  }
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    BattleVictoryView: object;
    BattleDefeatView: object;
  }
}
