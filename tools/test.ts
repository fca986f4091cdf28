// Runs the tests, all or those named: `npm test -- client/engine`.
import { parseCLI, startVitest } from 'vitest/node';
import { prepareBrowser } from './browser.ts';

await prepareBrowser();

const { filter, options } = parseCLI(['vitest', 'run', ...process.argv.slice(2)]);
const vitest = await startVitest('test', filter, options);
const modules = vitest.state.getTestModules();
const tests = modules.flatMap(module => [...module.children.allTests()]);
const count = (state: string) => tests.filter(test => test.result().state === state).length;
// A test file that failed to load has no failed tests, so count it separately.
const broken = modules.filter(module => !module.ok() && [...module.children.allTests('failed')].length === 0).length;
const failed = count('failed') + broken + vitest.state.getUnhandledErrors().length;
await vitest.close();

const passed = count('passed');
console.log(passed || failed ? `${passed} passed, ${failed} failed` : 'No test ran: none has this path or name.');
process.exit(failed || !passed ? 1 : 0);
