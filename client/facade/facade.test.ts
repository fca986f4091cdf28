/*
 * Checks the order and the lifetime rules of the message bus by recording what happens in one
 * list. Each listener writes its name on delivery, and its name with a plus or minus on
 * registration or removal. Every test gets a new facade, so no registration carries over.
 */
import { beforeEach, expect, test } from 'vitest';
import { BaseProxy, Facade, Mediator, type Notification } from './facade.ts';

const heard: string[] = [];
let facade: Facade;

class Listener extends Mediator<null> {
  interests: string[] = ['news'];
  act?: (notification: Notification) => void;

  override listNotificationInterests() {
    return this.interests;
  }
  override handleNotification(notification: Notification) {
    heard.push(this.mediatorName);
    this.act?.(notification);
  }
  override onRegister() {
    heard.push(`+${this.mediatorName}`);
  }
  override onRemove() {
    // Records whether the name is still taken, to show that it is already free when `onRemove`
    // runs.
    heard.push(`-${this.mediatorName} ${facade.hasMediator(this.mediatorName)}`);
  }
}

const listener = (name: string, act?: Listener['act']) => {
  const mediator = new Listener(name, null);
  mediator.act = act;
  return mediator;
};

beforeEach(() => {
  heard.length = 0;
  facade = new Facade('Cats');
});

test('commands run before mediators, even if registered later, and each runs once', () => {
  const first = () => heard.push('first');
  facade.registerMediator(listener('a'));
  facade.registerCommand('news', first);
  facade.registerCommand('news', (body, type) => heard.push(`second ${body} ${type}`));
  // The repeated handler is ignored and keeps its first place, so "first" appears once, ahead of
  // "second".
  facade.registerCommand('news', first);
  facade.sendNotification('news', 1, 'x');
  expect(heard).toEqual(['+a', 'first', 'second 1 x', 'a']);
});

test('mediators removed or added during a delivery do not receive that notification', () => {
  facade.registerMediator(
    listener('a', () => {
      // The running delivery still iterates the old list, which contains b but not c. So b has to
      // be skipped by the check that it is still registered, while c is merely absent.
      facade.removeMediator('b');
      facade.registerMediator(listener('c'));
    }),
  );
  facade.registerMediator(listener('b'));
  facade.sendNotification('news');
  expect(heard).toEqual(['+a', '+b', 'a', '-b false', '+c']);
});

test('a nested delivery is complete before the outer one goes on', () => {
  // Only the outer body triggers another send, which ends the recursion. The order is a outer, a
  // inner, b inner, b outer; a queued inner delivery would give a, b, a, b instead.
  facade.registerMediator(listener('a', ({ body }) => body === 'outer' && facade.sendNotification('news', 'inner')));
  facade.registerMediator(listener('b'));
  facade.sendNotification('news', 'outer');
  expect(heard.slice(2)).toEqual(['a', 'a', 'b', 'b']);
});

test('a proxy silently replaces one of the same name; a mediator with a taken name is refused', () => {
  class Cats extends BaseProxy {
    static override readonly NAME = 'Cats';
    override onRemove() {
      heard.push('gone');
    }
  }
  const [old, young] = [new Cats(), new Cats()];
  facade.registerProxy(old);
  facade.registerProxy(young);
  expect(facade.retrieveProxy('Cats')).toBe(young);
  // Replacing the old proxy did not call its `onRemove`; only the explicit removal below does.
  expect(heard).toEqual([]);
  facade.removeProxy('Cats');
  expect(heard).toEqual(['gone']);
  const first = listener('a');
  expect([facade.registerMediator(first), facade.registerMediator(listener('a'))]).toEqual([true, false]);
  expect(facade.retrieveMediator('a')).toBe(first);
});
