import { once } from 'node:events';
import { createServer, type ServerResponse } from 'node:http';
import { type AddressInfo, connect } from 'node:net';
import { expect, onTestFinished, test, vi } from 'vitest';
import { serveInOrder } from './pipelining.ts';

test('requests of a connection are served in order, and a connection that sends many at once is cut', async () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  const started: ServerResponse[] = [];
  const http = createServer().listen(0);
  serveInOrder(http, (_, response) => started.push(response));
  onTestFinished(() => void http.close());
  const send = (count: number) => {
    const socket = connect((http.address() as AddressInfo).port).on('error', () => {});
    socket.write('GET / HTTP/1.1\r\nHost: cat\r\n\r\n'.repeat(count));
    return socket;
  };
  await once(http, 'listening');

  const patient = send(2);
  await expect.poll(() => started).toHaveLength(1);
  started[0]!.end('first');
  await expect.poll(() => started).toHaveLength(2);
  patient.destroy();

  let parsed = 0;
  http.on('request', () => parsed++);
  for (let i = 0; i < 2; i++) await once(send(1000), 'close');
  expect(started.length).toBeLessThanOrEqual(5);
  expect(parsed).toBeLessThan(50);
  expect(warn).toHaveBeenCalledOnce();

  // Others at that address are answered.
  const other = send(1);
  await once(other, 'connect');
  await expect.poll(() => started.at(-1)!.socket?.remotePort).toBe(other.localPort);
});
