// Runs the tutorial: a fixed sequence of modules, each a few steps.
//
// Screens bind their controls to steps with `registerGuide`, and send `StartGuide` or `StartNormalGuide` when they open,
// close or settle. At each of these the proxy picks the module that is due, and opens the overlay if the control of
// its current step can be reached. A tap in the overlay's frame completes the step. The ids of all modules entered so
// far go to the server at each module's save step.
import { GuideId, type GuideStep, GuideType } from '../../../common/enums/guide.ts';
import { parseProgress } from '../../../common/rules/guide.ts';
import { FeatureProxy } from '../../app/feature.ts';
import { GameData } from '../../app/GameData.ts';
import { GameTool } from '../../app/GameTool.ts';
import { clock } from '../../engine/core/clock.ts';
import type { Callback } from '../../engine/core/handler.ts';
import type { Node } from '../../engine/display/node.ts';
import { SocketManager } from '../../net/SocketManager.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { GuideModule, type GuideSubModule, type Highlight } from './GuideModule.ts';
import type { GuideView } from './GuideView.ts';
import { isTargetAvailable } from './targets.ts';

const HINT_DELAY_MS = 250;
/** How often a step is tried again while its control is on the stage but out of reach. */
const RETRY_MS = 250;
/** In `FAKE_MODE` the modules up to this one count as done. */
const LAST_FAKED_MODULE = GuideId.ThirdFight;

export interface GuideBinding extends Pick<GuideSubModule, 'handler' | 'needWait' | 'isAvailable' | 'isNeedless'> {
  /** Shows the step at once if it is the current one. */
  readonly autoStart?: boolean;
}

export interface HintOptions {
  readonly description?: string;
  /** False dims the screen and blocks all but the control. By default the player may ignore the hint. */
  readonly isOptional?: boolean;
  /** The hint answers `StartWeakUI`. It gives way to any hint that the player's own action has asked for. */
  readonly isIdle?: boolean;
  readonly handler?: Callback;
}

type Hint = Highlight & HintOptions;

export class GuideProxy extends FeatureProxy {
  static override readonly NAME = 'GuideProxy';
  private readonly guideModuleDic = new Map(
    [...GameData.tables.guide.modules.values()].map(info => [info.ID, new GuideModule(info)]),
  );
  private readonly guideSequence = GameData.tables.guide.sequence.map(({ ID, lv, checkpoint }) =>
    Object.assign(this.getGuideModule(ID)!, { lv, checkpoint }),
  );
  /** The ids of the modules in the order in which they were entered, such as [200, 201, 203]. */
  guideData: number[] = [];
  /** The module that runs now or next. When none is due, the last one stays here. */
  currGuideModule: GuideModule | undefined;
  private hasData = false;
  private isSignedIn = false;
  /** True until the game's first screen has been opened. */
  private isFirstGuide = true;
  /** The hint that waits for its delay to pass. */
  private pendingHint: Hint | undefined;

  get currSubModule(): GuideSubModule | undefined {
    return this.currGuideModule?.currSubModule;
  }

  private get isRunning(): boolean {
    return GameTool.GUIDE_FLAG && this.isSignedIn && !this.isFirstGuide;
  }

  getGuideModule(ID: number): GuideModule | undefined {
    return this.guideModuleDic.get(ID);
  }

  /** A module counts as finished once a later one has been entered. */
  hasFinishGuide(ID: number): boolean {
    return this.guideData.slice(0, -1).includes(ID);
  }

  // Signing in and out

  /** Takes the stored progress. After a reconnect the local list is the newer one, and stays. */
  initGuide(text = ''): void {
    if (!this.isFirstGuide) return;
    const sequence = this.guideSequence.map(({ ID }) => ID);
    const faked = GameTool.FAKE_MODE && sequence.slice(0, sequence.indexOf(LAST_FAKED_MODULE) + 1);
    this.guideData = faked || (parseProgress(text) ?? []);
    this.hasData = true;
    if (this.isSignedIn) this.initFirst();
  }

  /** Opens the game's first screen once the progress is known. After a reconnect it resumes the current module. */
  initFirst(): void {
    this.isSignedIn = true;
    if (!this.hasData) return;
    this.checkNextGuideModule();
    const isFirst = this.isFirstGuide;
    this.isFirstGuide = false;
    const hasStory = GameTool.GUIDE_FLAG && this.currGuideModule?.moduleType === GuideType.BlackScreen;
    if (isFirst && !hasStory) UIManager.startup('MainView');
    else this.startGuide();
  }

  override simulateInit(): void {
    this.initGuide('[]');
  }

  /** The screens that close at a sign-out still send their notifications, which must open nothing any more. */
  override leave(): void {
    super.leave();
    this.isSignedIn = false;
  }

  // The sequence

  /** Starts or resumes the current module, whatever its kind. */
  startGuide(): void {
    const module = this.currGuideModule;
    if (!module || !this.isRunning) return;
    if (!module.hasFinish) this.enter(module);
    if (isNormal(module) || module.hasFinish) this.startNormalGuide();
    else if (module.moduleType === GuideType.BlackScreen) UIManager.startup('BeginnerStoryView');
    else if (module.moduleType === GuideType.Dialog) this.completeCurrGuide(true);
    else this.askForName();
  }

  /** Shows the current step of a normal module if it can be shown now. With a name, only if it is a step of that name. */
  startNormalGuide(name?: GuideStep): void {
    if (!this.isRunning) return;
    if (this.currGuideModule?.isLeft) this.currGuideModule.finish();
    this.checkNextGuideModule();
    const module = this.currGuideModule;
    if (!module || !isNormal(module) || !GameTool.NORMAL_GUIDE_FLAG) return;
    if (!module.hasStart) module.rewind();
    const step = module.currSubModule;
    if (name && name !== step?.name) return;
    if (!module.hasConditions || !step?.targetView?.onStage) return;
    if (!this.canShow(step)) this.retrySoon();
    else if (step.isNeedless?.()) this.completeCurrGuide(true);
    else this.showStep(module);
  }

  /** Tries the current step again shortly. Not everything that can cover a control sends a notification as it goes. */
  retrySoon(): void {
    clock.after(RETRY_MS, this, this.startNormalGuide);
  }

  /** Completes the current step. With `autoStart` the next module begins at once, and not at the next notification. */
  completeCurrGuide(autoStart = false): void {
    const module = this.currGuideModule;
    if (!module?.currSubModule) return;
    clock.cancel(this, this.startNormalGuide);
    if (module.currSubModule.storage) this.save(module);
    module.subID++;
    this.checkNextGuideModule();
    const goesOn = autoStart || !module.hasFinish;
    if (goesOn && !this.currSubModule?.needWait) this.startGuide();
    else UIManager.guideLayer.mouseEnabled = false;
  }

  /** Whether a lesson waits to begin or to go on, even if its control is covered at the moment. */
  get isLessonDue(): boolean {
    if (!this.isRunning || !GameTool.NORMAL_GUIDE_FLAG) return false;
    const module = this.isUnderWay ? this.currGuideModule : this.findNextModule();
    return !!module && isNormal(module) && module.hasConditions;
  }

  private get isUnderWay(): boolean {
    const { currGuideModule: module } = this;
    return !!module?.hasInit && !module.hasFinish && !module.isOutgrown;
  }

  /** The first module of the sequence that is due. */
  private findNextModule(): GuideModule | undefined {
    return this.guideSequence.find(
      module => !this.guideData.includes(module.ID) && (!isNormal(module) || module.hasConditions),
    );
  }

  private checkNextGuideModule(): void {
    const next = this.isUnderWay ? undefined : this.findNextModule();
    if (!next) return;
    this.currGuideModule = next;
    if (isNormal(next)) this.enter(next);
  }

  private enter(module: GuideModule): void {
    if (!module.hasInit) this.guideData.push(module.ID);
    module.hasInit = true;
    if (isNormal(module) && !module.hasStart) module.rewind();
    else GameData.SDKProxy.statGuide(module.ID, 0);
  }

  private save({ ID }: GuideModule): void {
    const novice_guide_status = JSON.stringify(this.guideData);
    SocketManager.sendMsg('c2s_update_novice_guide_status_request', { novice_guide_status });
    GameData.SDKProxy.statGuide(ID, 1);
  }

  /** A player who has a name is not asked again: the save after the rename can be lost, and a second name costs. */
  private askForName(): void {
    if (!GameData.UserProxy.userInfo.name) {
      UIManager.startup('CreateRoleView');
      return;
    }
    this.completeCurrGuide(true);
    UIManager.shutdown('CreateRoleView');
  }

  private canShow({ targetView, isAvailable }: GuideSubModule): boolean {
    const isBusy = GameData.AdventureProxy.isAdventuring || GameData.BattleFieldProxy.hasBattle;
    return !isBusy && (isAvailable?.() ?? true) && isTargetAvailable(targetView);
  }

  private showStep(module: GuideModule): void {
    clock.cancel(this, this.startNormalGuide);
    if (openOverlay()?.isSpecial === false) return;
    UIManager.shutdown('GuideView');
    module.hasStart = true;
    this.enter(module);
    UIManager.startup('GuideView');
  }

  // Bindings and hints

  stepsNamed(name: GuideStep): GuideSubModule[] {
    return this.guideSequence.flatMap(({ subModules }) => subModules.filter(step => step.name === name));
  }

  /** Binds a control to all steps of a name, replacing an earlier binding. */
  registerGuide(name: GuideStep, targetView: Node, binding: GuideBinding = {}): void {
    const { handler, needWait, isAvailable, isNeedless, autoStart } = binding;
    for (const step of this.stepsNamed(name)) {
      Object.assign(step, { targetView, handler, needWait, isAvailable, isNeedless });
    }
    if (autoStart) this.startNormalGuide(name);
  }

  /** Drops the steps and the pending hint of a control. A list calls it before it reuses a cell for another entry. */
  unregisterGuide(control: Node): void {
    if (this.pendingHint?.targetView === control) this.pendingHint = undefined;
    for (const { subModules } of this.guideSequence) {
      for (const step of subModules) if (step.targetView === control) step.targetView = undefined;
    }
  }

  /** Points at a control outside the sequence, after a short delay in which a later hint replaces it. */
  startupSpecialGuide(targetView: Node, options: HintOptions = {}): void {
    if (options.isIdle && this.pendingHint && !this.pendingHint.isIdle) return;
    if (!options.isIdle && openOverlay()?.isIdle) UIManager.shutdown('GuideView');
    if (isGuiding()) return;
    this.pendingHint = { targetView, description: '', ...options };
    clock.after(HINT_DELAY_MS, this, this.showHint);
  }

  private showHint(): void {
    const guideInfo = this.pendingHint;
    this.pendingHint = undefined;
    if (!guideInfo || isGuiding() || !isTargetAvailable(guideInfo.targetView, true)) return;
    const { isOptional = true, isIdle } = guideInfo;
    UIManager.startup('GuideView', { guideInfo, isOptional, isIdle, ignoreViewEvent: isOptional });
  }
}

const openOverlay = () => GameData.facade.retrieveMediator('GuideViewMediator')?.viewComponent as GuideView | undefined;

const isNormal = ({ moduleType }: GuideModule) => moduleType === GuideType.Normal;

const isGuiding = () => UIManager.has('GuideView') || UIManager.has('BeginnerStoryView');

declare module '../../app/GameData.ts' {
  interface Proxies {
    GuideProxy: GuideProxy;
  }
}
