// The server's settings, read from environment variables.
import { existsSync } from 'node:fs';
import { isAbsolute } from 'node:path';
import ipaddr from 'ipaddr.js';
import { StartError } from './start-error.ts';

const texts = {
  PORT: 'the port of the game, for pages and players alike',
  DATA_DIR: 'the folder that keeps accounts and players',
  TRUSTED_PROXY: 'the address or network of a proxy on another machine or in a container, such as 10.0.0.2',
  TEST_PURCHASES: 'on: purchases in the shop are granted at once and cost no money; off: none are offered',
  SEED: 'in development mode: a number that makes chance repeat itself from start to start',
  TZ: 'the time zone whose midnight begins a new day, such as Asia/Shanghai',
};

export interface Settings {
  port: number;
  dataDir: string;
  /** The networks of the proxies that tell which client they speak for, such as "10.0.0.2/32". */
  proxies: string[];
  testPurchases: boolean;
  seed?: number;
  /** For tests that must not depend on the real date: the time at which a new data folder's clock starts. */
  openingTime?: number;
}

export function readSettings(environment: NodeJS.ProcessEnv): Settings {
  // In the command prompt of Windows, `set PORT=8600 && npm start` sets "8600 ". Node follows a change of TZ at once.
  for (const name of Object.keys(texts)) if (environment[name]) environment[name] = environment[name].trim();
  checkTimeZone(environment.TZ);
  return {
    port: wholeNumber('PORT', environment.PORT, 65535) ?? 8501,
    dataDir: environment.DATA_DIR || 'data',
    proxies: networks('TRUSTED_PROXY', environment.TRUSTED_PROXY),
    testPurchases: !/^(off|0|false|no)$/i.test(environment.TEST_PURCHASES ?? ''),
    seed: wholeNumber('SEED', environment.SEED, 2 ** 32 - 1),
  };
}

/** Refuses a time zone that Node doesn't know, such as "Shanghai": Node would take it for UTC, without a word. */
function checkTimeZone(name: string | undefined): void {
  const dates = [0, 6].map(month => new Date(2026, month));
  if (!name || dates.some(date => date.getTimezoneOffset() !== 0)) return;
  try {
    // Other ways to write UTC are ":UTC", "UTC0" and "UTC+0".
    const timeZone = name.replace(/^:|[+-]?0$/g, '');
    // Many servers name the file of the machine's own time zone: ":/etc/localtime".
    if (isAbsolute(timeZone) && existsSync(timeZone)) return;
    const inZone = (date: Date) => date.toLocaleString('sv', { timeZone });
    if (dates.every(date => inZone(date) === date.toLocaleString('sv', { timeZone: 'UTC' }))) return;
  } catch {
    // It has no such name either.
  }
  throw new StartError(`TZ must be a time zone like Asia/Shanghai, not "${name}".`);
}

function wholeNumber(name: string, text: string | undefined, max: number): number | undefined {
  if (!text) return undefined;
  if (!/^\d+$/.test(text) || Number(text) > max) {
    throw new StartError(`${name} must be a whole number from 0 to ${max}, not "${text}".`);
  }
  return Number(text);
}

/** Reads addresses and networks, separated by commas. An address becomes the network that holds nothing else. */
function networks(name: string, text = ''): string[] {
  const entries = text.split(/[\s,]+/).filter(Boolean);
  return entries.map(entry => {
    const network = ipaddr.isValid(entry) ? `${entry}/${entry.includes(':') ? 128 : 32}` : entry;
    if (!ipaddr.isValidCIDR(network)) {
      throw new StartError(`${name} must be an address like 10.0.0.2 or a network like 10.0.0.0/24, not "${entry}".`);
    }
    return network;
  });
}

export function settingsHelp(): string {
  const { port, dataDir } = readSettings({});
  const unset = {
    PORT: port,
    DATA_DIR: dataDir,
    TRUSTED_PROXY: 'none, or one on this machine',
    TEST_PURCHASES: 'on',
    SEED: 'drawn anew',
    TZ: `the machine's own, ${Intl.DateTimeFormat().resolvedOptions().timeZone}`,
  };
  const rows = Object.entries(texts).map(
    ([name, text]) => `  ${name.padEnd(16)}${text}\n${' '.repeat(18)}(unset: ${unset[name as keyof typeof unset]})`,
  );
  return `Settings, by environment:\n\n${rows.join('\n')}\n`;
}
