import { spareCopies } from '../../../common/rules/items.ts';
import { GameData } from '../../app/GameData.ts';
import { type BookCard, bookScreenUI } from '../../ui/common/PagedBookView.ts';
import { screen } from '../../ui/Screen.ts';
import { UIManager } from '../../ui/UIManager.ts';
import { type Kind, PET, TALISMAN } from './kinds.ts';

const TreasureManualUI = bookScreenUI('ui.Treasure.TreasureManualUI', '');

/** The codex of all talismans or pets. Only a spare copy makes a template count as owned. */
abstract class TreasureManualView extends screen(() => TreasureManualUI) {
  protected abstract readonly kind: Kind;

  protected override createChildren(): void {
    this.btn_close.clickHandler = () => this.leave();
  }

  protected override onOpen(): void {
    const { name, preview, templateParam } = this.kind;
    GameData.facade.sendNotification('HIDE_ADVENTURE_HEROES');
    this.lab_title.text = `${name}图鉴`;
    this.box_book.show({
      cards: quality => this.cardsOf(quality),
      onTap: id => UIManager.startup(preview, { [templateParam]: id }),
    });
  }

  protected override onClosed(): void {
    GameData.facade.sendNotification('SHOW_ADVENTURE_HEROES');
  }

  private cardsOf(quality: number): BookCard[] {
    const { table, owned } = GameData[this.kind.proxy];
    return [...table.templates.values()]
      .filter(template => template.quality === quality)
      .map(({ id, name, icon }) => ({
        id,
        name,
        quality,
        icon: this.kind.getPicture(icon),
        isOwned: spareCopies(owned, id).length > 0,
      }))
      .sort((a, b) => Number(b.isOwned) - Number(a.isOwned) || a.id - b.id);
  }
}

export class MagicEquipManualView extends TreasureManualView {
  protected override readonly kind = TALISMAN;
}

export class PetManualView extends TreasureManualView {
  protected override readonly kind = PET;
}

declare module '../../ui/UIManager.ts' {
  interface Screens {
    MagicEquipManualView: object;
    PetManualView: object;
  }
}
