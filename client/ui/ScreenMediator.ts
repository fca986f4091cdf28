// What a screen listens to while it is open:
//
//   export class BagViewMediator extends ScreenMediator<BagView> {
//     override interests = [on('s2c_add_player_item_notify', () => this.view.refresh())];
//   }
//
// Every screen also redraws after a new sign-in, because a lost line may have taken along the answer to a purchase.
import { type BodyOf, Mediator, type Notification, type NotificationName } from '../facade/facade.ts';
import type { Screen } from './Screen.ts';
import { getViewData } from './screen-registry.ts';
import { UIManager } from './UIManager.ts';

export interface Interest {
  readonly names: readonly NotificationName[];
  readonly act: (body: never, type: unknown) => void;
}

/** Pairs one or more notification names with their handler. */
export const on = <const N extends NotificationName>(
  names: N | readonly N[],
  act: (body: BodyOf<N>, type: unknown) => void,
): Interest => ({ names: [names].flat() as NotificationName[], act });

export class ScreenMediator<V = Screen> extends Mediator<V> {
  readonly interests: readonly Interest[] = [];
  /** By notification, because many screens hear each frame. */
  private readonly handlers = new Map<NotificationName, readonly Interest['act'][]>();

  get view(): V {
    return this.viewComponent;
  }

  override listNotificationInterests(): readonly NotificationName[] {
    const redraw = on('s2c_player_login_complete_notify', () => (this.viewComponent as Screen).refreshSoon());
    for (const { names, act } of [...this.interests, redraw]) {
      for (const name of names) this.handlers.set(name, [...(this.handlers.get(name) ?? []), act]);
    }
    return [...this.handlers.keys()];
  }

  override handleNotification({ name, body, type }: Notification): void {
    const handlers = this.handlers.get(name);
    if (handlers) for (const act of handlers) act(body as never, type);
  }

  /** Opens the view. The manager registers a mediator only after the screen's resources have loaded. */
  override onRegister(): void {
    const view = this.viewComponent as Screen;
    view.open(UIManager[getViewData(view)?.entry.layer ?? 'secondLayer'] ?? undefined);
  }

  override onRemove(): void {
    (this.viewComponent as Screen).close();
  }
}
