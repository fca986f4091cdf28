// `npm run dev`: the client reloads as it is written; tools/watch.ts starts this anew when anything else changes.
import { createServer } from 'vite';
import { build } from './build.ts';
import { serve } from './serve.ts';

await build('content', 'art');
const vite = await createServer({ server: { middlewareMode: true } });
await serve({ dev: true, middleware: vite.middlewares });
