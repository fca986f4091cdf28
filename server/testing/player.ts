// A minimal client for tests and benchmarks: it signs in, sends requests, and records every message that it receives.
import { readFileSync } from 'node:fs';
import { WebSocket } from 'ws';
import type { Messages, Replies } from '../../common/messages.ts';
import { createWire, type MessageName, type Received, type RequestName, type Sent } from '../../common/wire.ts';
import { md5 } from '../core/accounts.ts';

export const wire = createWire(readFileSync('res/protobuf/client_message.proto', 'utf8'));

export class TestPlayer {
  readonly account: string;
  readonly socket: WebSocket;
  readonly closed: Promise<unknown>;
  readonly opened: Promise<unknown>;
  /** All received messages, oldest first. */
  readonly received: Received[] = [];
  #waiting: { name: MessageName; found: (message: Received) => void }[] = [];

  /** `forwardedFor` is what a proxy on this machine says about where the player is. */
  constructor(port: number, account: string, forwardedFor?: string) {
    this.account = account;
    const headers = forwardedFor ? { 'X-Forwarded-For': forwardedFor } : {};
    this.socket = new WebSocket(`ws://127.0.0.1:${port}`, { headers });
    this.opened = new Promise((opened, failed) => this.socket.once('open', opened).once('error', failed));
    this.closed = new Promise(closed => this.socket.once('close', closed));
    this.socket.on('message', data => this.#receive(wire.decode(data as Buffer)));
  }

  send<N extends MessageName>(name: N, fields?: Sent<Messages[N]>): void {
    this.socket.send(wire.encode(name, fields));
  }

  /** Resolves with the next message of a name. Several callers are served in the order of their calls. */
  next<N extends MessageName>(name: N): Promise<Messages[N]> {
    return new Promise(found => {
      this.#waiting.push({ name, found: ({ fields }) => found(fields as Messages[N]) });
    });
  }

  ask<N extends RequestName>(name: N, fields?: Sent<Messages[N]>): Promise<Messages[Replies[N]]> {
    this.send(name, fields);
    return this.next(wire.replies.get(name) as Replies[N]);
  }

  /** The fields of the last received message of a name. */
  last<N extends MessageName>(name: N): Messages[N] | undefined {
    return this.received.findLast(message => message.name === name)?.fields as Messages[N] | undefined;
  }

  async register(): Promise<number | undefined> {
    await this.opened;
    return (await this.ask('c2l_player_regist_req', { account_name: this.account, password: md5(this.account) }))
      .err_code;
  }

  /** Signs in. Resolves with the result code, after the player's whole state has arrived. */
  async signIn(password = md5(this.account)): Promise<number | undefined> {
    await this.opened;
    const public_key = String(Date.now());
    const complete = this.next('s2c_player_login_complete_notify');
    const { result } = await this.ask('c2l_player_login_request', {
      account_name: this.account,
      password: md5(password + public_key),
      public_key,
      server_id: 1,
    });
    if (result === 0) await complete;
    return result;
  }

  #receive(message: Received): void {
    this.received.push(message);
    const index = this.#waiting.findIndex(({ name }) => name === message.name);
    if (index >= 0) this.#waiting.splice(index, 1)[0]!.found(message);
  }
}
