import type { IncomingMessage } from 'node:http';
import { expect, test } from 'vitest';
import { clientAddress, unnamedProxy } from './client-address.ts';

test.each([
  ['without a proxy, the address of the connection', '203.0.113.7', undefined, '203.0.113.7'],
  ['what a stranger claims does not count', '203.0.113.7', '198.51.100.1', '203.0.113.7'],
  ['a proxy on this machine', '::ffff:127.0.0.1', '203.0.113.7', '203.0.113.7'],
  ['a named proxy', '10.0.0.2', '203.0.113.7', '203.0.113.7'],
  ['a proxy in a named network, behind another', '::ffff:10.1.2.3', '203.0.113.7, 10.0.0.2', '203.0.113.7'],
  ['only what the proxy has added counts', '10.0.0.2', '198.51.100.1,203.0.113.7', '203.0.113.7'],
  ['a player beside the proxy', '10.0.0.2', '127.0.0.1', '127.0.0.1'],
  ['a proxy that names nobody', '10.0.0.2', '', '10.0.0.2'],
  ['an IPv6 client has a whole network', '2001:db8:1:2:3:4:5:6', undefined, '2001:db8:1:2::'],
  ['an IPv6 client behind a proxy', '::1', '2001:db8:1:2:ffff::1', '2001:db8:1:2::'],
])('%s', (_, remoteAddress, forwarded, client) => {
  const request = { headers: { 'x-forwarded-for': forwarded }, socket: { remoteAddress } };
  expect(clientAddress(request as unknown as IncomingMessage, ['10.0.0.2/32', '10.1.0.0/16'])).toBe(client);
});

test.each([
  ['::ffff:172.17.0.2', '203.0.113.7', '172.17.0.2'],
  ['172.17.0.2', undefined, undefined],
  ['10.0.0.2', '203.0.113.7', undefined],
  ['127.0.0.1', '203.0.113.7', undefined],
])('from %s with a client %s, the proxy to name is %s', (remoteAddress, forwarded, proxy) => {
  const request = { headers: { 'x-forwarded-for': forwarded }, socket: { remoteAddress } };
  expect(unnamedProxy(request as unknown as IncomingMessage, ['10.0.0.2/32'])).toBe(proxy);
});
