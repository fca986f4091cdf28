// `npm run dev`: the client reloads as it is written; tools/watch.ts starts this anew when anything else changes.
import { createServer as createHttpServer } from 'node:http';
import { createServer } from 'vite';
import { build } from './build.ts';
import { serve } from './serve.ts';

await build('content', 'art');
const http = createHttpServer();
const vite = await createServer({ server: { middlewareMode: true, ws: { server: http } } });
await serve({ dev: true, http, middleware: vite.middlewares });
