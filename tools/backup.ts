// `npm run backup`: copies all accounts and players to a new folder under backups/, also while the game runs.
import { join } from 'node:path';
import { BACKUP_FOLDER, backUp, removeInterruptedBackups } from '../server/core/data-folder.ts';
import { readSettings } from '../server/core/settings.ts';
import { StartError } from '../server/core/start-error.ts';
import { UserError } from './setup.mjs';

const time = new Date().toLocaleString('sv').replace(' ', '_').replaceAll(':', '-');
const target = join(BACKUP_FOLDER, time);
try {
  removeInterruptedBackups(BACKUP_FOLDER);
  await backUp(readSettings(process.env).dataDir, target);
  console.log(`All accounts and players are in ${target}.`);
} catch (error) {
  throw error instanceof StartError ? new UserError(error.message) : error;
}
