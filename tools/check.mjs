import { run } from './setup.mjs';

await run('./check.ts');
