/*
 * Groups the fortune and task proxies into one feature.
 */
import type { Feature } from '../app/feature.ts';
import { FortuneProxy } from './FortuneProxy.ts';
import { TaskProxy } from './TaskProxy.ts';

export const welfare: Feature = { proxies: [FortuneProxy, TaskProxy] };
