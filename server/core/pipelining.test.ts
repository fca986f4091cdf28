import { once } from 'node:events';
import { createServer, type IncomingMessage, type RequestListener, type ServerResponse } from 'node:http';
import { type AddressInfo, connect, type Socket } from 'node:net';
import { expect, onTestFinished, test, vi } from 'vitest';
import { clientAddress, isLoopback } from './client-address.ts';
import { serveInOrder } from './pipelining.ts';

const GET = 'GET / HTTP/1.1\r\nHost: cat\r\n\r\n';

async function listen(serve: RequestListener) {
  const http = createServer().listen(0);
  serveInOrder(http, serve);
  onTestFinished(() => {
    http.closeAllConnections();
    http.close();
  });
  await once(http, 'listening');
  const send = (count: number, request = GET) => {
    const socket = connect((http.address() as AddressInfo).port).on('error', () => {});
    socket.write(request.repeat(count));
    return socket;
  };
  return { http, send };
}

test('requests of a connection are served in order, and a connection that sends many at once is cut', async () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const started: ServerResponse[] = [];
  const { http, send } = await listen((_, response) => started.push(response));

  const patient = send(2);
  await expect.poll(() => started).toHaveLength(1);
  started[0]!.end('first');
  await expect.poll(() => started).toHaveLength(2);
  patient.destroy();

  let parsed = 0;
  http.on('request', () => parsed++);
  await once(send(1000), 'close');
  await once(send(1000, GET.replace('\r\n\r\n', '\r\nExpect: fish\r\n\r\n')), 'close');
  expect(started.length).toBeLessThanOrEqual(5);
  expect(parsed).toBeLessThan(50);
  expect(warn).toHaveBeenCalledOnce();

  // Others at that address are answered.
  const other = send(1);
  await once(other, 'connect');
  await expect.poll(() => started.at(-1)!.socket?.remotePort).toBe(other.localPort);
});

test('the address of a client is known, also after it has left', async () => {
  const { http, send } = await listen(() => {});
  const client = send(1);
  const [socket] = (await once(http, 'connection')) as [Socket];
  client.destroy();
  await once(socket, 'close');
  expect(isLoopback(clientAddress({ headers: {}, socket } as IncomingMessage, []))).toBe(true);
});

test('requests of many connections are served a few at a time, with other work between them', async () => {
  let served = 0;
  let mostInRound = 0;
  const { send } = await listen((_, response) => {
    const end = performance.now() + 0.3;
    while (performance.now() < end);
    served++;
    response.end();
  });
  let before = 0;
  const rounds = setInterval(() => {
    mostInRound = Math.max(mostInRound, served - before);
    before = served;
  }, 0);
  onTestFinished(() => clearInterval(rounds));
  const clients = Array.from({ length: 200 }, () => send(1));
  await expect.poll(() => before).toBe(200);
  // The connections are open now, so these requests all arrive at once.
  for (const client of clients) client.write(GET);
  await expect.poll(() => before).toBe(400);
  expect(mostInRound).toBeLessThan(20);
});
