// The positions of a formation, front line above back line, and the dragging of heroes between them.
// A slot hears the release of the finger before the gesture ends. So a drag that is still open at the gesture's end
// was let go outside every slot.
import { usablePositions } from '../../../common/rules/formation.ts';
import type { Lineup } from '../../../common/rules/player.ts';
import { GameData } from '../../app/GameData.ts';
import { Point } from '../../engine/core/geometry.ts';
import { type Callback, call } from '../../engine/core/handler.ts';
import { stage } from '../../engine/display/stage.ts';
import { image } from '../../engine/layout/controls.ts';
import { layout, view } from '../../engine/layout/layout.ts';
import { viewOf } from '../../engine/layout/view.ts';
import type { HeroInfo } from '../../model/HeroInfo.ts';
import { getHeroPath } from '../res/paths.ts';
import { UIManager } from '../UIManager.ts';
import { BattleArrayHeroView, SLOT_SIZE, type SlotDetail, STILL_FIGURE } from './BattleArrayHeroView.ts';

const LINE_LENGTH = 3;
const lineOf = (position: number) => Math.floor((position - 1) / LINE_LENGTH);
const slot = () => view(() => BattleArrayHeroView, { visible: false });

const FormationSlotsUI = layout(
  'ui.BattleArray.FormationSlotsUI',
  {
    box_battlehero0: slot(),
    box_battlehero1: slot(),
    box_battlehero2: slot(),
    box_battlehero3: slot(),
    box_battlehero4: slot(),
    box_battlehero5: slot(),
    img_drag: image({ ...STILL_FIGURE, anchorY: 0.6, alpha: 0.5, visible: false, mouseEnabled: false }),
  },
  { width: SLOT_SIZE.width * LINE_LENGTH, height: SLOT_SIZE.height * 2 },
);

export class FormationSlotsView extends viewOf(() => FormationSlotsUI) {
  /** A hero was dropped on another position, which may be empty. */
  swapHandler: Callback<[from: number, to: number]> | null = null;
  /** A hero was dropped outside every position. */
  removeHandler: Callback<[heroID: number]> | null = null;
  /** The slots of the usable positions. */
  readonly slots = new Map<number, BattleArrayHeroView>();
  private heroes: Lineup = new Map();
  private dragged: { readonly position: number; readonly heroID: number } | null = null;
  private readonly finger = new Point();

  protected override createChildren(): void {
    const positions = usablePositions(GameData.tables);
    for (const position of positions) {
      const slot = this[`box_battlehero${position - 1}` as 'box_battlehero0'];
      const line = positions.filter(other => lineOf(other) === lineOf(position));
      const column = line.indexOf(position) + (LINE_LENGTH - line.length) / 2;
      slot.pos(column * SLOT_SIZE.width, lineOf(position) * SLOT_SIZE.height).visible = true;
      slot.on('release', this, () => this.dropOn(position));
      UIManager.addFingerInteraction(slot, {
        dragStart: () => this.startDrag(position),
        dragProgress: () => this.followFinger(),
        dragEnd: () => this.endDrag(),
      });
      this.slots.set(position, slot);
    }
  }

  /** `isLocked` says that no hero can be added now. */
  show(heroes: Lineup, detailOf?: (hero: HeroInfo) => SlotDetail, isLocked = false): void {
    this.heroes = heroes;
    const owned = GameData.RoleProxy.heroInfoDic;
    const canAdd = !isLocked && owned.size > heroes.size;
    for (const [position, slot] of this.slots) {
      const hero = owned.get(heroes.get(position) ?? 0);
      slot.show(hero, canAdd, hero && detailOf?.(hero));
    }
  }

  private startDrag(position: number): void {
    const heroID = this.heroes.get(position);
    if (!heroID) return;
    this.dragged = { position, heroID };
    this.img_drag.skin = getHeroPath(GameData.tables.hero.information.named(heroID)!.res_id);
    this.img_drag.visible = true;
  }

  private followFinger(): void {
    const { x, y } = this.fromStage(this.finger.copy(stage.input.at));
    this.img_drag.pos(x, y);
  }

  private dropOn(position: number): void {
    const { dragged } = this;
    this.dragged = null;
    if (dragged && dragged.position !== position) call(this.swapHandler, dragged.position, position);
  }

  private endDrag(): void {
    const { dragged } = this;
    this.dragged = null;
    this.img_drag.visible = false;
    if (dragged) call(this.removeHandler, dragged.heroID);
  }
}
