// `npm start`: builds what is stale and starts the server. `npm start -- --help` lists the settings.
import { settingsHelp } from '../server/core/settings.ts';
import { build } from './build.ts';
import { serve } from './serve.ts';

if (process.argv.includes('--help')) console.log(settingsHelp());
else {
  // Bundling the client takes as much memory as drawing, and a small machine has it only once.
  await build('content', 'client');
  await build('art');
  await serve();
}
