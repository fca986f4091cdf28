import type { Feature } from '../../app/feature.ts';
import { DrawProxy } from './DrawProxy.ts';
import { LimitDrawProxy } from './LimitDrawProxy.ts';

export const recruit: Feature = { proxies: [DrawProxy, LimitDrawProxy] };
