import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { text } from 'node:stream/consumers';
import { expect, test } from 'vitest';
import { GameTool } from '../app/GameTool.ts';
import { HttpManager } from './HttpManager.ts';

test('a form is posted, and every outcome resolves to a reply with a result', async () => {
  const answers: Record<string, string> = {
    '/code': '{"code":0,"a":1}',
    '/err': '{"result":null,"err":7}',
    '/page': '<html>',
  };
  let sent = '';
  const service = createServer(async (request, response) => {
    sent = await text(request);
    response.end(answers[request.url!]);
  }).listen(0);
  const { port } = service.address() as AddressInfo;
  const send = (path: string) => HttpManager.postForm(`http://localhost:${port}${path}`, { a: 'x y', b: '1&2' });
  GameTool.debugLevel = 0;

  expect(await send('/code')).toEqual({ result: 0, code: 0, a: 1 });
  expect(sent).toBe('a=x%20y&b=1%262');
  expect(await send('/err')).toMatchObject({ result: 7 });
  expect(await send('/page')).toEqual({ result: -1, msg: expect.stringContaining('JSON') });
  service.closeAllConnections();
  service.close();
  expect(await send('/code')).toMatchObject({ result: -1, msg: expect.any(String) });
});

test('a request is a GET unless told otherwise, and carries its headers', async () => {
  const service = createServer(async (request, response) => {
    const { method, url, headers } = request;
    response.end(JSON.stringify({ method, url, cat: headers['x-cat'], body: await text(request) }));
  }).listen(0);
  const url = `http://localhost:${(service.address() as AddressInfo).port}/`;
  expect(await HttpManager.send(url, { a: 'x y' })).toEqual({ method: 'GET', url: '/?a=x%20y', body: '' });
  const put = await HttpManager.send(url, '{"b":1}', { method: 'put', headers: ['X-Cat', 'meow'] });
  expect(put).toEqual({ method: 'PUT', url: '/', cat: 'meow', body: '{"b":1}' });
  const binary = await HttpManager.send(url, '', { responseType: 'arraybuffer' });
  expect(binary).toEqual({ result: 0, data: expect.any(ArrayBuffer) });
  service.closeAllConnections();
  service.close();
});
