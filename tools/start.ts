// `npm start`: brings the game up to date and opens it. `npm start -- --help` tells what can be set.
import { settingsHelp } from '../server/core/settings.ts';
import { build } from './build.ts';
import { serve } from './serve.ts';

if (process.argv.includes('--help')) console.log(settingsHelp());
else {
  await build('content', 'art', 'client');
  await serve();
}
