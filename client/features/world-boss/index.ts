import type { Feature } from '../../app/feature.ts';
import { WorldBossProxy } from './WorldBossProxy.ts';

export const worldBoss: Feature = { proxies: [WorldBossProxy] };
