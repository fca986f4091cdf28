// Which client a request comes from, also through a proxy such as the one that adds HTTPS.
import type { IncomingMessage } from 'node:http';
import type { Socket } from 'node:net';
import ipaddr from 'ipaddr.js';

export const isLoopback = (address: string): boolean => /^(::1$|127\.)/.test(address);

/** Has a new connection keep its address: the system forgets it when the client leaves, which is often before it is cut. */
export function keepAddress(socket: Socket): void {
  const { remoteAddress } = socket;
  // Without an address, the client has left already, and nobody waits for an answer.
  if (!remoteAddress) socket.destroy();
  Object.defineProperty(socket, 'remoteAddress', { value: remoteAddress });
}

/** Whether what an address says of others is believed: it is this machine, or in the `proxies` that the settings name. */
function isTrusted(address: string, proxies: readonly string[]): boolean {
  if (!ipaddr.isValid(address)) return false;
  const known = { proxies: proxies.map(proxy => ipaddr.parseCIDR(proxy)) };
  const parsed = ipaddr.process(address);
  return isLoopback(`${parsed}`) || ipaddr.subnetMatch(parsed, known, '') === 'proxies';
}

/**
 * The address by which a client is known. Each proxy appends the address that called it to X-Forwarded-For, and what
 * stands before that may be made up, so this is the last address that no trusted proxy has. Of an IPv6 address it is the
 * network, because all others in it belong to the same client.
 */
export function clientAddress({ headers, socket }: IncomingMessage, proxies: readonly string[]): string {
  const hops = `${headers['x-forwarded-for'] ?? ''},${socket.remoteAddress ?? ''}`.split(',').map(hop => hop.trim());
  const address = hops.findLast(hop => hop && !isTrusted(hop, proxies)) ?? hops.find(Boolean) ?? '';
  if (!ipaddr.isValid(address)) return address;
  const parsed = ipaddr.process(address);
  const isNetwork = parsed.kind() === 'ipv6' && !isLoopback(`${parsed}`);
  return `${isNetwork ? ipaddr.IPv6.networkAddressFromCIDR(`${parsed}/64`) : parsed}`;
}

/** The address of a proxy that names its clients in vain, because it is not trusted. A stranger may claim to be one. */
export function unnamedProxy({ headers, socket }: IncomingMessage, proxies: readonly string[]): string | undefined {
  const { remoteAddress = '' } = socket;
  if (!headers['x-forwarded-for'] || !ipaddr.isValid(remoteAddress) || isTrusted(remoteAddress, proxies))
    return undefined;
  return `${ipaddr.process(remoteAddress)}`;
}
