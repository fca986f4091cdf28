/*
 * Calls the platform endpoints of a running test server with plain HTTP POST requests, and checks
 * the shape of their JSON replies.
 */
import { expect, test } from 'vitest';
import { useGame } from '../../testing/game.ts';

const game = useGame();

test('app editions get the server list and the sign-in notice over HTTP', async () => {
  const ask = async (path: string) => {
    const response = await fetch(`http://127.0.0.1:${game().server.port}${path}`, {
      method: 'POST',
      body: 'channel=x',
    });
    return response.json();
  };
  const start = await ask('/statistic/client/init.html');
  // The login address must repeat the host and port that the request was sent to, as it is taken
  // from the Host header.
  expect(start).toMatchObject({
    err_code: 0,
    data: { server_list: [{ server_id: 1, login_server: `127.0.0.1:${game().server.port}` }] },
  });
  const { data } = await ask('/api/loginnotice/index.html');
  for (const member of ['id', 'title', 'content', 'type']) expect(data[member], member).toBeTypeOf('string');
});
