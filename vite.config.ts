import { defineConfig, type Plugin } from 'vite';
import { GAME_TITLE } from './common/brand.ts';

/** The test scripts that each build mode adds to the page. A release has none. */
const TEST_SCRIPTS: Record<string, string> = {
  development: '/tests/probe.ts',
  driver: '/tests/probe.ts',
  gallery: '/tests/gallery/page.ts',
};

const addScript = (src: string): Plugin => ({
  name: 'add-script',
  transformIndexHtml: {
    order: 'pre',
    handler: () => [{ tag: 'script', attrs: { type: 'module', src }, injectTo: 'body' }],
  },
});

const title: Plugin = { name: 'title', transformIndexHtml: page => page.replace('{GAME_TITLE}', GAME_TITLE) };

export default defineConfig(({ mode }) => ({
  plugins: mode in TEST_SCRIPTS ? [title, addScript(TEST_SCRIPTS[mode])] : [title],
  // Pictures, sounds and data lie in res/ and are served from there.
  publicDir: false,
  server: {
    watch: { ignored: ['**/build/**', '**/data/**', '**/res/**'] },
    // In development whatever lies here is served, but for this: players' accounts and the gift codes among it.
    fs: { deny: ['.env', '.env.*', '*.{crt,pem}', '**/.git/**', '*.mdb*', 'gift-codes.json'] },
  },
  build: {
    outDir: mode === 'production' ? 'build/client' : `build/${mode}`,
    // Older ones lack functions that PixiJS and the game use; `client/older-browsers.ts` adds the few that are easily added.
    target: ['chrome97', 'edge97', 'firefox104', 'safari15.4'],
    chunkSizeWarningLimit: 4000,
    rolldownOptions: {
      output: {
        // Screens are opened and found by the names of their classes.
        keepNames: true,
        // One script: if a bad line loses one that is imported later, Safari does not fetch it again after a reload.
        codeSplitting: false,
      },
    },
  },
}));
