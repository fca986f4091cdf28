// The application's message bus. Proxies hold state, mediators connect screens to notifications, and commands are
// stateless handlers. `sendNotification` delivers synchronously, to commands first and then to mediators.

/**
 * Maps each notification's name to the type of its body. Add to it where the name is defined:
 * `declare module '…/facade/facade.ts' { interface Notifications { ON_VIEW_OPEN: { view: View } } }`.
 */
// biome-ignore lint/suspicious/noEmptyInterface: filled by declarations elsewhere
export interface Notifications {}

export type NotificationName = string | number;
export type BodyOf<N> = N extends keyof Notifications ? Notifications[N] : unknown;

export interface Notification<N = NotificationName> {
  readonly name: N;
  readonly body: BodyOf<N>;
  /** For a server reply: the `responseParams` that were passed with the request. */
  readonly type?: unknown;
}

/** The arguments after a notification's name. The body is optional if it is undeclared or may be `undefined`. */
type Sent<N> = undefined extends BodyOf<N> ? [body?: BodyOf<N>, type?: unknown] : [body: BodyOf<N>, type?: unknown];

/** The base of proxies and mediators. `facade` is set on registration, just before `onRegister` runs. */
class Member {
  facade!: Facade;

  sendNotification<const N extends NotificationName>(name: N, ...sent: Sent<N>): void {
    this.facade.sendNotification(name, ...sent);
  }
}

/** A stateless handler of a notification. */
export type Command<N = NotificationName> = (body: BodyOf<N>, type?: unknown) => void;

/** The base of shared state. A subclass sets a static `NAME`, under which the facade registers it. */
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

  /** The notifications that this mediator handles. Read only once, on registration. */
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
  // These lists are replaced instead of mutated, so that registering does not disturb a running delivery.
  private readonly commands = new Map<NotificationName, readonly Command<never>[]>();
  private readonly listeners = new Map<NotificationName, readonly Mediator[]>();
  readonly key: string;

  constructor(key: string) {
    this.key = key;
  }

  /** Delivers synchronously: first to commands, then to mediators in registration order. Deliveries may nest. */
  sendNotification<const N extends NotificationName>(name: N, ...sent: Sent<N>): void;
  sendNotification(name: NotificationName, body?: unknown, type?: unknown): void {
    const commands = this.commands.get(name);
    const listeners = this.listeners.get(name);
    if (commands) for (let i = 0; i < commands.length; i++) commands[i]!(body as never, type);
    if (listeners?.length) this.tellMediators(listeners, { name, body, type });
  }

  private tellMediators(listeners: readonly Mediator[], notification: Notification): void {
    for (const mediator of listeners) {
      // Skip a mediator that was removed earlier in this delivery.
      if (this.mediators.get(mediator.mediatorName) === mediator) mediator.handleNotification(notification);
    }
  }

  /** Adds a handler for a notification. Registering the same handler twice has no effect. */
  registerCommand<const N extends NotificationName>(name: N, command: Command<N>): void {
    const known = this.commands.get(name) ?? [];
    if (!known.includes(command)) this.commands.set(name, [...known, command]);
  }

  removeCommand<const N extends NotificationName>(name: N, command: Command<N>): void {
    this.commands.set(name, this.commands.get(name)?.filter(each => each !== command) ?? []);
  }

  /** Registers a proxy. One of the same name is replaced without a call to its `onRemove`. */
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

  /** Registers a mediator. Returns false, keeping the existing one, if the name is taken. */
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

  /** Removes a mediator. Its name is free again by the time `onRemove` runs. */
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
