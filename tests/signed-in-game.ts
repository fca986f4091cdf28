import { afterAll, beforeAll, beforeEach } from 'vitest';
import { features } from '../client/features.ts';
import { next, open, seen, signIn, type TestServer } from './game.ts';

/**
 * Runs a file's model tests as one newly registered player on a real server, which the returned function gives.
 * Open screens, toasts and recorded traffic are cleared before each test.
 */
export function useSignedInGame(account: string): () => TestServer {
  let server: TestServer;
  beforeAll(async () => {
    server = await open(features);
    const complete = next('s2c_player_login_complete_notify');
    await signIn(account, { register: true });
    await complete;
  });
  afterAll(() => server.close());
  beforeEach(async () => {
    seen.open.clear();
    seen.toasts.length = 0;
    await server.forgetTraffic();
  });
  return () => server;
}
