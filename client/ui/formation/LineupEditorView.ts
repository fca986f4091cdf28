// The editor of an activity's own line-up. A tap or a drag changes the model and asks the server at once; the editor
// redraws when the server's notice comes.
import { GameData } from '../../app/GameData.ts';
import { box } from '../../engine/layout/controls.ts';
import { layout } from '../../engine/layout/layout.ts';
import { shade, title } from '../common/styles.ts';
import { screen } from '../Screen.ts';
import { on, ScreenMediator } from '../ScreenMediator.ts';
import { UIManager } from '../UIManager.ts';
import { scaleButton } from '../widgets/controls.ts';
import { showRoster } from './HeroPickItemView.ts';
import type { LineupKind } from './LineupKind.ts';
import { LINEUP_PANEL, lineupBoard, lineupStage, showLineupTotal, wireLineupStage } from './lineup-controls.ts';

const LineupEditorUI = layout('ui.BattleArray.LineupEditorUI', {
  box_bg: box({}, { img_maskbg: shade() }),
  box_view: box(
    {},
    {
      box_panel: box(LINEUP_PANEL, {
        ...lineupBoard(),
        ...lineupStage(),
        img_title: title('', { width: 420 }),
        btn_close: scaleButton({ skin: 'res/common/btn/guanbi.png', right: -2, top: -30 }),
      }),
    },
  ),
});

export abstract class LineupEditorView extends screen(() => LineupEditorUI) {
  protected abstract readonly kind: LineupKind;

  private get battleArrayInfo() {
    return GameData.BattleArrayProxy.getBattleArray(this.kind.type);
  }

  protected override createChildren(): void {
    this.btn_close.clickHandler = () => UIManager.shutdown(this);
    this.btn_achievementaddition.clickHandler = () => UIManager.startup('AchievementAdditionView2');
    wireLineupStage(this, { swap: (from, to) => this.swap(from, to), remove: heroID => this.toggle(heroID) });
  }

  protected override onOpen(): void {
    const { kind, battleArrayInfo } = this;
    kind.prepare();
    this.lab_title.text = kind.editorTitle;
    this.lab_caption.text = kind.totalCaption;
    const placed = (id: number) => Number(battleArrayInfo.hasHero(id));
    showRoster(
      this.list_hero,
      GameData.RoleProxy.heroInfos.toSorted((a, b) => placed(b.id) - placed(a.id) || kind.compare(a, b)),
      (cell, hero) => cell.show(hero, { isInLineup: battleArrayInfo.hasHero(hero.id) }),
      hero => this.toggle(hero.id),
    );
    this.refreshView();
  }

  /** As an update the total rolls to its new value. */
  refreshView(isUpdate = false): void {
    const { kind } = this;
    const lockReason = kind.lockReason?.();
    if (lockReason) this.lab_hint.text = lockReason;
    this.list_hero.gray = !!lockReason;
    this.list_hero.refresh();
    showLineupTotal(this, kind.total(), isUpdate);
    this.box_slots.show(this.battleArrayInfo.battleHeroes, kind.detailOf, !!lockReason);
  }

  private toggle(heroID: number): void {
    const { battleArrayInfo } = this;
    const lockReason = this.kind.lockReason?.();
    if (lockReason) UIManager.showToast(lockReason);
    else if (battleArrayInfo.hasHero(heroID)) battleArrayInfo.requestRemoveHero(heroID, true);
    else battleArrayInfo.requestAddHero(heroID, undefined, true);
  }

  private swap(from: number, to: number): void {
    this.battleArrayInfo.requestInterchangeHero(from, to);
    this.kind.onSwapped?.(from, to);
  }
}

export class LineupEditorViewMediator extends ScreenMediator<LineupEditorView> {
  override interests = [on('s2c_update_player_battlearray_notify', () => this.view.refreshView(true))];
}
