import { defineConfig, type Plugin } from 'vite';

/** Puts the test driver's eyes into the page, in its own build and in development. A release carries nothing of it. */
const probe = (): Plugin => ({
  name: 'probe',
  transformIndexHtml: {
    order: 'pre',
    handler: () => [{ tag: 'script', attrs: { type: 'module', src: '/tests/probe.ts' }, injectTo: 'body' }],
  },
});

export default defineConfig(({ mode }) => ({
  plugins: mode === 'driver' || mode === 'development' ? [probe()] : [],
  // Pictures, sounds and data lie in res/ and are served from there.
  publicDir: false,
  server: {
    watch: { ignored: ['**/build/**', '**/data/**', '**/res/**'] },
    // In development whatever lies here is served, but for this: players' accounts and the gift codes among it.
    fs: { deny: ['.env', '.env.*', '*.{crt,pem}', '**/.git/**', '*.mdb*', 'gift-codes.json'] },
  },
  build: {
    outDir: mode === 'driver' ? 'build/driver' : 'build/client',
    chunkSizeWarningLimit: 4000,
    // Screens are opened and found by the names of their classes.
    rolldownOptions: { output: { keepNames: true } },
  },
}));
