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
    if (code !== 'EADDRINUSE') throw error;
    console.error(`Port ${port} is in use: end what runs there, or choose another one, as in "PORT=8600 npm start".`);
    process.exit(1);
  }
}
