import type { Feature } from '../app/feature.ts';
import { GuideProxy } from './GuideProxy.ts';
import { SystemProxy } from './SystemProxy.ts';

export const main: Feature = { order: -50, proxies: [SystemProxy, GuideProxy] };
