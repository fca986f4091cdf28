import { once } from 'node:events';
import { createServer } from 'node:http';
import { type AddressInfo, connect } from 'node:net';
import { expect, onTestFinished, test } from 'vitest';
import { type WebSocket, WebSocketServer } from 'ws';
import { readInPieces } from './read-in-pieces.ts';

const GET = 'GET / HTTP/1.1\r\nHost: cat\r\n';
const UPGRADE = `${GET}Connection: Upgrade\r\nUpgrade: websocket\r\nSec-WebSocket-Version: 13\r\nSec-WebSocket-Key: ${'a'.repeat(22)}==\r\n\r\n`;

async function listen() {
  const http = createServer().on('connection', readInPieces).listen(0);
  onTestFinished(() => {
    http.closeAllConnections();
    http.close();
  });
  await once(http, 'listening');
  return { http, connect: () => connect((http.address() as AddressInfo).port).on('error', () => {}) };
}

test('a paused WebSocket reads no more of a packet full of messages, and nothing once it has ended', async () => {
  const { http, connect } = await listen();
  const sockets = new WebSocketServer({ noServer: true });
  const received: number[] = [];
  http.on('upgrade', (request, tcp, head) => {
    sockets.handleUpgrade(request, tcp, head, socket => {
      sockets.emit('connection', socket);
      socket.on('message', data => {
        received.push((data as Buffer).readUInt16BE());
        socket.pause();
      });
    });
  });
  const message = (index: number) => Buffer.of(0x82, 0x82, 0, 0, 0, 0, index >> 8, index & 255);
  const messages = Array.from({ length: 2000 }, (_, index) => message(index));
  // The first messages come in one packet with the request for the WebSocket.
  connect().write(Buffer.concat([Buffer.from(UPGRADE), ...messages]));
  const [socket] = (await once(sockets, 'connection')) as [WebSocket];
  await expect.poll(() => received.length).toBeGreaterThan(0);
  const before = received.length;
  socket.resume();
  await expect.poll(() => received.length).toBeGreaterThan(before);
  expect(received).toEqual(received.map((_, index) => index));

  socket.terminate();
  await once(socket, 'close');
  expect(received.length).toBeLessThan(200);
});

test('a client that does not read a long answer may send its next request meanwhile', async () => {
  const { http, connect } = await listen();
  http.on('request', (_, response) => response.end(Buffer.alloc(10_000_000)));
  const client = connect();
  client.write(`${GET}\r\n`);
  const [, response] = await once(http, 'request');
  const next = once(http, 'request');
  client.write(`${GET}Cookie: ${'x'.repeat(2000)}\r\n\r\n`.repeat(3));
  await next;
  client.resume();
  await once(response, 'close');
  await once(http, 'request');
});

test('a packet that takes long to read leaves other work its time, and its end follows its data', async () => {
  const { http, connect } = await listen();
  const [chunk, count] = ['1\r\nx\r\n', 10_000];
  let read = 0;
  let mostInRound = 0;
  let before = 0;
  const rounds = setInterval(() => {
    mostInRound = Math.max(mostInRound, read - before);
    before = read;
  }, 0);
  onTestFinished(() => clearInterval(rounds));
  http.on('request', (request, response) => {
    // Newer versions of Node hand on several chunks at once.
    request.on('data', data => {
      read += data.length;
    });
    request.on('end', () => response.end(`${read} read`));
  });
  const client = connect();
  client.end(`POST / HTTP/1.1\r\nHost: cat\r\nTransfer-Encoding: chunked\r\n\r\n${chunk.repeat(count)}0\r\n\r\n`);
  const [answer] = await once(client, 'data');
  expect(String(answer)).toContain(`${count} read`);
  await expect.poll(() => before).toBe(count);
  expect(mostInRound).toBeLessThan(count / 2);
});
