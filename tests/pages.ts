// Pages under tests/pages/ try the engine without the game. Here they are served, with the driver's probe in them:
// `const pages = await servePages(); const player = await open({ address: `${pages.address}/driver.html` });`
import { createServer } from 'vite';
import { versionedFiles } from '../tools/versioned-files.ts';

export async function servePages(): Promise<{ address: string; close(): Promise<void> }> {
  const vite = await createServer({
    mode: 'development',
    // Apart from a game that is being worked on, which prepares the same packages.
    cacheDir: 'build/pages',
    plugins: [versionedFiles],
    server: { port: 0, hmr: false, watch: null },
  });
  await vite.listen();
  return { address: `${vite.resolvedUrls!.local[0]}tests/pages`, close: () => vite.close() };
}
