// `npm start`: brings the game up to date and opens it.
import { build } from './build.ts';
import { serve } from './serve.ts';

await build('content', 'art', 'client');
await serve();
