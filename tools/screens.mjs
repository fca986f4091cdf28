import { run } from './setup.mjs';

await run('./screens.ts');
