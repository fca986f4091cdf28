import { playwright } from '@vitest/browser-playwright';
import { defineConfig } from 'vitest/config';
import { browserOptions } from './tools/browser.ts';

const ignored = ['node_modules/**', 'build/**'];

export default defineConfig({
  publicDir: false,
  optimizeDeps: { include: ['pixi.js', 'wasm-media-encoders'] },
  test: {
    // Long enough for a busy machine: only a test that hangs reaches these limits.
    testTimeout: 180_000,
    hookTimeout: 180_000,
    expect: { poll: { timeout: 30_000 } },
    projects: [
      {
        extends: true,
        test: {
          name: 'node',
          globalSetup: './tests/setup.ts',
          sequence: { groupOrder: 0 },
          include: ['**/*.test.ts'],
          exclude: [...ignored, '**/*.browser.test.ts', 'tests/**'],
          setupFiles: ['./tests/browserless.ts'],
        },
      },
      {
        extends: true,
        test: {
          name: 'browser',
          globalSetup: './tests/setup.ts',
          sequence: { groupOrder: 1 },
          include: ['**/*.browser.test.ts'],
          exclude: ignored,
          browser: {
            enabled: true,
            headless: true,
            provider: playwright({ launchOptions: browserOptions() }),
            instances: [{ browser: 'chromium' }],
            screenshotFailures: false,
            viewport: { width: 720, height: 1280 },
          },
        },
      },
      {
        extends: true,
        test: {
          name: 'journeys',
          globalSetup: './tests/setup.ts',
          // Each has a browser that draws without a graphics card, and takes several cores for it.
          sequence: { groupOrder: 2 },
          maxWorkers: 3,
          maxConcurrency: 3,
          include: ['tests/**/*.test.ts'],
          exclude: ['**/*.browser.test.ts'],
        },
      },
    ],
  },
});
