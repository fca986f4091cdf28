// `npm run dev`: serves the client with hot reload. tools/watch.ts restarts this when anything else changes.
import { createServer as createHttpServer } from 'node:http';
import { createServer } from 'vite';
import { build } from './build.ts';
import { serve } from './serve.ts';

await build('content', 'art');
const http = createHttpServer();
const vite = await createServer({ server: { middlewareMode: true, ws: { server: http } } });
await serve({ dev: true, http, middleware: vite.middlewares });
