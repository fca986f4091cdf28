import { DungeonType } from '../../../common/enums/battle.ts';
import { GuideId, GuideStart, type GuideStep, guideSteps } from '../../../common/enums/guide.ts';
import type { GuideModuleInfo, GuideStepInfo } from '../../../common/tables/guide.ts';
import { GameData } from '../../app/GameData.ts';
import { PrimarySystemView } from '../../app/scenes.ts';
import type { Callback } from '../../engine/core/handler.ts';
import type { Node } from '../../engine/display/node.ts';
import { UIManager } from '../../ui/UIManager.ts';

/** What the overlay shows: a control, and a text beside it unless that is empty. */
export interface Highlight {
  targetView?: Node | undefined;
  readonly description: string;
  /** Runs in place of the control's own click handler. A control that is no button needs one. */
  handler?: Callback | undefined;
}

/** A step: its row of the table, and what a screen has bound to it. */
export interface GuideSubModule extends GuideStepInfo, Highlight {
  /** Its name in `guideSteps`. The steps of the story and the dialogues have none. */
  readonly name: GuideStep | undefined;
  /** The step is not tried when the one before it completes, but at the next `StartGuide` or `StartNormalGuide`. */
  needWait?: boolean | undefined;
  /** Asked at every try. The step shows only while it returns true. */
  isAvailable?: (() => boolean) | undefined;
  /** Asked before the step shows. If it returns true, the step is completed without a tap. */
  isNeedless?: (() => boolean) | undefined;
}

/** Whether the player looks at their own home, with no screen over it. */
export const isAtHome = (): boolean =>
  !UIManager.getMediatorChildNumber(UIManager.secondLayer) &&
  GameData.SystemProxy.currPrimarySystemView === PrimarySystemView.HomeView;

const highestCheckpoint = () => (GameData.DungeonProxy.status.get(DungeonType.NORMAL)?.curLv ?? 1) - 1;

/** One lesson of the tutorial, and how far the player is in it. */
export class GuideModule {
  readonly ID: number;
  /** Its name in `GuideId`. */
  readonly name: string;
  readonly moduleType: number;
  readonly subModules: readonly GuideSubModule[];
  /** The lowest player level at which the module runs. */
  lv = 0;
  /** The module runs only while this is the highest checkpoint passed; 0 for any. */
  checkpoint = 0;
  /** The position of the current step, from 1. */
  subID = 1;
  /** The module's id has been added to the progress list. */
  hasInit = false;
  /** The module's first overlay has been shown. */
  hasStart = false;

  constructor({ ID, moduleType, subModules }: GuideModuleInfo) {
    this.ID = ID;
    this.moduleType = moduleType;
    this.name = Object.entries(GuideId).find(([, id]) => id === ID)![0];
    const names: readonly GuideStep[] = guideSteps[this.name as keyof typeof guideSteps] ?? [];
    this.subModules = subModules.map((step, index) => ({ ...step, name: names[index] }));
  }

  get currSubModule(): GuideSubModule | undefined {
    return this.getSubModule(this.subID);
  }

  get hasFinish(): boolean {
    return this.subID > this.subModules.length;
  }

  get hasConditions(): boolean {
    if (this.hasFinish || !GameData.UserProxy.hasLv(this.lv)) return false;
    return !this.checkpoint || highestCheckpoint() === this.checkpoint;
  }

  /** The player has fought on beyond the module's checkpoint, so it can never run again. */
  get isOutgrown(): boolean {
    return !!this.checkpoint && highestCheckpoint() > this.checkpoint;
  }

  /** The lesson is saved, and the player has gone home without the last steps, which only lead there. */
  get isLeft(): boolean {
    const isSaved = this.subModules.slice(0, this.subID - 1).some(({ storage }) => storage);
    return isSaved && isAtHome() && !this.currSubModule?.targetView?.onStage;
  }

  getSubModule(position: number): GuideSubModule | undefined {
    return this.subModules[position - 1];
  }

  finish(): void {
    this.subID = this.subModules.length + 1;
  }

  /** Moves to the first step that may begin where the player is now. */
  rewind(): void {
    const elsewhere = isAtHome() ? GuideStart.Away : GuideStart.Home;
    this.subID = 1 + this.subModules.findIndex(({ start }) => start !== elsewhere) || 1;
  }
}
