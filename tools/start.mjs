import { run } from './setup.mjs';

await run(process.argv.includes('--dev') ? './watch.ts' : './start.ts');
