import { availableParallelism } from 'node:os';
import { playwright } from '@vitest/browser-playwright';
import { defineConfig } from 'vitest/config';
import { BaseSequencer, type TestSpecification } from 'vitest/node';
import { browserOptions } from './tools/browser.ts';

const ignored = ['node_modules/**', 'build/**'];

/** Starts the journeys that take minutes first, so that none of them runs on alone at the end. */
class LongestFirst extends BaseSequencer {
  override async sort(files: TestSpecification[]) {
    const isLong = ({ moduleId }: TestSpecification) => /tests\/(gallery|guide)\.test/.test(moduleId);
    const sorted = await super.sort(files);
    return [...sorted.filter(isLong), ...sorted.filter(file => !isLong(file))];
  }
}

export default defineConfig({
  publicDir: false,
  optimizeDeps: { include: ['pixi.js', 'wasm-media-encoders'] },
  test: {
    // Long enough for a busy machine: only a test that hangs reaches these limits.
    testTimeout: 180_000,
    hookTimeout: 180_000,
    expect: { poll: { timeout: 30_000 } },
    sequence: { sequencer: LongestFirst },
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
          // Each has a browser that draws without a graphics card, and takes more than a core for it.
          sequence: { groupOrder: 2 },
          maxWorkers: Math.max(3, Math.floor(availableParallelism() * 0.75)),
          include: ['tests/**/*.test.ts'],
          exclude: ['**/*.browser.test.ts'],
        },
      },
    ],
  },
});
