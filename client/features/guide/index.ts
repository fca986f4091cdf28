// The tutorial.
import type { Feature } from '../../app/feature.ts';
import { GuideProxy } from './GuideProxy.ts';

export const guide: Feature = { order: -50, proxies: [GuideProxy] };
