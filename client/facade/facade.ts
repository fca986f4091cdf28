// The application's parts and how they hear of each other: proxies keep state, mediators serve screens, commands act.

/**
 * What each notification brings. Whoever defines one declares it beside its name:
 * `declare module '…/facade/facade.ts' { interface Notifications { ON_VIEW_OPEN: { view: View } } }`.
 */
// biome-ignore lint/suspicious/noEmptyInterface: filled by declarations elsewhere
export interface Notifications {}

export type NotificationName = string | number;
export type BodyOf<N> = N extends keyof Notifications ? Notifications[N] : unknown;

export interface Notification<N = NotificationName> {
  readonly name: N;
  readonly body: BodyOf<N>;
  /** For a server's reply: what its request was sent with. */
  readonly type?: unknown;
}

/** Most names come with a body; one that is declared `undefined`, or not declared, may go without. */
type Sent<N> = undefined extends BodyOf<N> ? [body?: BodyOf<N>, type?: unknown] : [body: BodyOf<N>, type?: unknown];

/** Made by the facade it joins: `facade` is there from `onRegister` on. */
class Member {
  facade!: Facade;

  sendNotification<const N extends NotificationName>(name: N, ...sent: Sent<N>): void {
    this.facade.sendNotification(name, ...sent);
  }
}

/** What is done at a notification. It keeps nothing from one time to the next. */
export type Command<N = NotificationName> = (body: BodyOf<N>, type?: unknown) => void;

/** Keeps state for everyone. A subclass has a static `NAME`, under which the facade keeps it. */
export class BaseProxy extends Member {
  static readonly NAME: string = 'BaseProxy';

  get proxyName(): string {
    return (this.constructor as typeof BaseProxy).NAME;
  }

  onRegister(): void {}
  onRemove(): void {}
}

export class Mediator<V = unknown> extends Member {
  static readonly NAME: string = 'Mediator';
  readonly mediatorName: string;
  viewComponent: V;

  constructor(name: string | undefined, view: V) {
    super();
    this.mediatorName = name ?? (new.target as typeof Mediator).NAME;
    this.viewComponent = view;
  }

  /** Read once, when the mediator is registered. */
  listNotificationInterests(): readonly NotificationName[] {
    return [];
  }

  handleNotification(_notification: Notification): void {}
  onRegister(): void {}
  onRemove(): void {}
}

export class Facade {
  private readonly proxies = new Map<string, BaseProxy>();
  private readonly mediators = new Map<string, Mediator>();
  // Registrations make new lists, so that a running delivery isn't disturbed.
  private readonly commands = new Map<NotificationName, readonly Command<never>[]>();
  private readonly listeners = new Map<NotificationName, readonly Mediator[]>();
  readonly key: string;

  constructor(key: string) {
    this.key = key;
  }

  /** Delivered at once and to the end: first the name's commands, then mediators as they came. Deliveries may nest. */
  sendNotification<const N extends NotificationName>(name: N, ...[body, type]: Sent<N>): void {
    const commands = this.commands.get(name);
    const listeners = this.listeners.get(name);
    if (commands) for (const command of commands) command(body as never, type);
    if (!listeners?.length) return;
    const notification: Notification = { name, body, type };
    for (const mediator of listeners) {
      // One that left during this delivery hears no more of it.
      if (this.mediators.get(mediator.mediatorName) === mediator) mediator.handleNotification(notification);
    }
  }

  /** Each feature may act on a name. The same command registered again still runs once. */
  registerCommand<const N extends NotificationName>(name: N, command: Command<N>): void {
    const known = this.commands.get(name) ?? [];
    if (!known.includes(command)) this.commands.set(name, [...known, command]);
  }

  /** A taken name passes to the new proxy; the old one is not told. */
  registerProxy(proxy: BaseProxy): void {
    proxy.facade = this;
    this.proxies.set(proxy.proxyName, proxy);
    proxy.onRegister();
  }

  retrieveProxy(name: string): BaseProxy | undefined {
    return this.proxies.get(name);
  }

  removeProxy(name: string): BaseProxy | undefined {
    const proxy = this.proxies.get(name);
    this.proxies.delete(name);
    proxy?.onRemove();
    return proxy;
  }

  /** False when the name is taken: the mediator that has it stays. */
  registerMediator(mediator: Mediator): boolean {
    if (this.mediators.has(mediator.mediatorName)) return false;
    mediator.facade = this;
    this.mediators.set(mediator.mediatorName, mediator);
    for (const name of new Set(mediator.listNotificationInterests())) {
      this.listeners.set(name, [...(this.listeners.get(name) ?? []), mediator]);
    }
    mediator.onRegister();
    return true;
  }

  retrieveMediator(name: string): Mediator | undefined {
    return this.mediators.get(name);
  }

  hasMediator(name: string): boolean {
    return this.mediators.has(name);
  }

  /** The name is free again before `onRemove` runs. */
  removeMediator(name: string): Mediator | undefined {
    const mediator = this.mediators.get(name);
    if (!mediator) return undefined;
    this.mediators.delete(name);
    for (const [interest, listeners] of this.listeners) {
      if (listeners.includes(mediator))
        this.listeners.set(
          interest,
          listeners.filter(each => each !== mediator),
        );
    }
    mediator.onRemove();
    return mediator;
  }
}
