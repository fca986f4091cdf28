// The built game over HTTP: pages and scripts from the client's folder, pictures, sounds and data from res/.
import { createReadStream } from 'node:fs';
import { readFile, stat } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname, resolve, sep } from 'node:path';
import { pipeline } from 'node:stream/promises';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';
import { withoutTag } from '../../common/versioned-path.ts';

const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json',
  '.atlas': 'application/json',
  '.proto': 'text/plain; charset=utf-8',
  '.txt': 'text/plain; charset=utf-8',
  '.fnt': 'text/xml; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.webp': 'image/webp',
  '.ico': 'image/x-icon',
  '.ttf': 'font/ttf',
  '.woff2': 'font/woff2',
  '.mp3': 'audio/mpeg',
  '.ogg': 'audio/ogg',
  '.wav': 'audio/wav',
};
/** The content types that are worth compressing; pictures, sounds and woff2 fonts are compressed already. */
const COMPRESSIBLE = /^(text|application)\/|svg|ttf/;
const MIN_COMPRESSED_BYTES = 1024;

const compressors = {
  br: (data: Buffer) =>
    promisify(brotliCompress)(data, {
      params: { [constants.BROTLI_PARAM_QUALITY]: 5, [constants.BROTLI_PARAM_SIZE_HINT]: data.length },
    }),
  gzip: (data: Buffer) => promisify(gzip)(data),
};
type Encoding = keyof typeof compressors;

/** Serves `client` under "/" and `res` under "/res/", and nothing else. */
export function fileServer(client: string, res: string) {
  const compressed = new Map<string, Promise<Buffer>>();

  /** Each version of a file is compressed once. */
  function compress(file: string, etag: string, encoding: Encoding): Promise<Buffer> {
    const key = `${encoding} ${file} ${etag}`;
    let data = compressed.get(key);
    if (!data) {
      data = readFile(file).then(compressors[encoding]);
      compressed.set(key, data);
      data.catch(() => compressed.delete(key));
    }
    return data;
  }

  return async function serve(request: IncomingMessage, response: ServerResponse): Promise<void> {
    if (request.method !== 'GET' && request.method !== 'HEAD') return refuse(response, 405);
    const found = await find(request.url ?? '/', client, res);
    if (!found) return refuse(response, 404);

    const { file, size, modified, isImmutable } = found;
    const type = TYPES[extname(file)] ?? 'application/octet-stream';
    const encoding = COMPRESSIBLE.test(type) && size >= MIN_COMPRESSED_BYTES ? chooseEncoding(request) : undefined;
    const etag = `"${size.toString(36)}-${modified.toString(36)}${encoding ? `-${encoding}` : ''}"`;

    response.setHeader('Content-Type', type);
    response.setHeader('X-Content-Type-Options', 'nosniff');
    response.setHeader('ETag', etag);
    response.setHeader('Cache-Control', isImmutable ? 'public, max-age=31536000, immutable' : 'no-cache');
    if (COMPRESSIBLE.test(type)) response.setHeader('Vary', 'Accept-Encoding');
    if (matches(request.headers['if-none-match'], etag)) {
      response.writeHead(304).end();
      return;
    }

    if (encoding) {
      const data = await compress(file, etag, encoding);
      response.writeHead(200, { 'Content-Encoding': encoding, 'Content-Length': data.length });
      response.end(request.method === 'HEAD' ? undefined : data);
      return;
    }

    const asked = request.headers['if-range'] ?? etag;
    const range = asked === etag ? readRange(request.headers.range, size) : undefined;
    response.setHeader('Accept-Ranges', 'bytes');
    if (range === 'outside') {
      response.writeHead(416, { 'Content-Range': `bytes */${size}` }).end();
      return;
    }
    const [start, end] = range ?? [0, size - 1];
    if (range) response.setHeader('Content-Range', `bytes ${start}-${end}/${size}`);
    response.writeHead(range ? 206 : 200, { 'Content-Length': end - start + 1 });
    if (request.method === 'HEAD' || size === 0) response.end();
    else await pipeline(createReadStream(file, { start, end }), response);
  };
}

function refuse(response: ServerResponse, status: 404 | 405) {
  response.writeHead(status, { 'Content-Type': TYPES['.txt'] });
  response.end(status === 404 ? 'Not found' : 'Not allowed');
}

async function find(url: string, client: string, res: string) {
  let path: string;
  try {
    path = decodeURIComponent(new URL(url, 'http://game').pathname);
  } catch {
    return undefined;
  }
  if (/\/\.|\\|\0/.test(path)) return undefined;

  const [folder, rest] = path.startsWith('/res/') ? [res, path.slice(5)] : [client, path.slice(1) || 'index.html'];
  const { path: logical, tagged } = withoutTag(rest);
  for (const name of new Set([rest, logical])) {
    const file = resolve(folder, name);
    if (!file.startsWith(resolve(folder) + sep)) return undefined;
    const stats = await stat(file).catch(() => undefined);
    if (!stats?.isFile()) continue;
    // The bundler puts a content hash into every file name under assets/, so those files never change.
    const isImmutable = tagged || (folder === client && rest.startsWith('assets/'));
    return { file, size: stats.size, modified: Math.floor(stats.mtimeMs), isImmutable };
  }
  return undefined;
}

/** Whether an If-None-Match header names a file's tag. A proxy that compresses an answer marks its tag as weak: W/"…". */
function matches(header: string | undefined, etag: string): boolean {
  const tags = header?.split(',').map(tag => tag.trim().replace(/^W\//, ''));
  return tags?.some(tag => tag === etag || tag === '*') ?? false;
}

function chooseEncoding(request: IncomingMessage): Encoding | undefined {
  const accepted = String(request.headers['accept-encoding'] ?? '');
  return (['br', 'gzip'] as const).find(encoding =>
    new RegExp(`\\b${encoding}\\b(?!;q=0(\\.0*)?(,|$))`).test(accepted),
  );
}

/** The first and last byte that a Range header asks for; undefined if the whole file is to be sent. */
function readRange(header: string | undefined, size: number): [number, number] | 'outside' | undefined {
  const [, from, to] = /^bytes=(\d*)-(\d*)$/.exec(header ?? '') ?? [];
  if (!from && !to) return undefined;
  const start = from ? Number(from) : Math.max(0, size - Number(to));
  const end = from && to ? Math.min(Number(to), size - 1) : size - 1;
  return start > end ? 'outside' : [start, end];
}
