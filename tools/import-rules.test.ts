import { expect, test } from 'vitest';
import { registryHosts, unboundGuideSteps, wrongImports } from './import-rules.ts';

test.each([
  ['client/engine/core/tween.ts', '../../features/bag/BagView.ts'],
  ['client/engine/core/tween.ts', '../../../common/ids.ts'],
  ['common/wire.ts', '../client/engine/core/log.ts'],
  ['server/bag.ts', '../client/features/bag/BagProxy.ts'],
  ['client/features/hero/HeroView.ts', '../bag/BagView.ts'],
  ['client/ui/UIManager.ts', '../features/bag/BagView.ts'],
  ['client/app/GameData.ts', '../net/SocketManager.ts'],
  ['client/model/ItemProxy.ts', '../ui/common/AlertView.ts'],
])('%s may not import %s', (file, path) => {
  for (const text of [
    `import { a } from '${path}';`,
    `import type {\n  A,\n} from "${path}";`,
    `await import('${path}')`,
  ]) {
    expect(wrongImports(file, text)).toHaveLength(1);
  }
});

test.each([
  ['client/engine/core/tween.ts', './clock.ts'],
  ['client/engine/core/tween.ts', '../load/loader.ts'],
  ['client/features/hero/HeroView.ts', '../bag/BagProxy.ts'],
  ['client/features/hero/HeroView.ts', '../../ui/UIManager.ts'],
  ['client/features/hero/HeroView.ts', '../../../common/rules/hero.ts'],
  ['client/model/ItemProxy.ts', '../ui/UIManager.ts'],
  ['client/main.ts', './features/bag/index.ts'],
  ['server/bag.ts', '../common/ids.ts'],
  ['client/net/socket.test.ts', '../../server/main.ts'],
])('%s may import %s', (file, path) => {
  expect(wrongImports(file, `import { a } from '${path}';`)).toEqual([]);
});

test('an address of a package registry is found in any file', () => {
  const host = ['https://registry', 'example.org/a.tgz'].join('.');
  expect(registryHosts('.npmrc', `registry=${host}`)).toHaveLength(1);
  expect(registryHosts('package-lock.json', `"resolved": "${host}"`)).toHaveLength(1);
  expect(registryHosts('README.md', 'see https://example.org')).toEqual([]);
});

test("a tutorial's step that only other files than the screens name has no control", () => {
  const bind = "registerGuide('home.map', this.btn_adventure);";
  const isFound = (file: string) =>
    unboundGuideSteps(new Map([[file, bind]])).some(fault => fault.includes('home.map'));
  expect(isFound('client/features/home/HomeView.ts')).toBe(false);
  for (const file of ['common/enums/guide.ts', 'client/features/guide/gallery.ts']) expect(isFound(file)).toBe(true);
});
