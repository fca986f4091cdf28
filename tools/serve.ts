import { StartError } from '../server/core/start-error.ts';
import { type ServerOptions, startServer } from '../server/main.ts';
import { UserError } from './setup.mjs';

/** Starts the server and prints its address, or the reason why it could not start. */
export async function serve(options?: ServerOptions): Promise<void> {
  try {
    const { port } = await startServer(options);
    console.log(`The cats are waiting at http://localhost:${port}`);
  } catch (error) {
    if (error instanceof StartError) throw new UserError(error.message);
    const { code, port } = error as { code?: string; port?: number };
    // Windows reserves ranges of ports for its virtual machines, and then refuses access to them.
    if (code !== 'EADDRINUSE' && code !== 'EACCES') throw error;
    const remedy = process.platform === 'win32' ? 'set PORT=8600 && npm start' : 'PORT=8600 npm start';
    console.error(`Port ${port} is in use or reserved: end what runs there, or choose another one, as in "${remedy}".`);
    process.exit(1);
  }
}
