import type { Feature } from '../app/feature.ts';
import { LocalProxy } from './LocalProxy.ts';
import { SoundProxy } from './SoundProxy.ts';

export const platform: Feature = { order: -100, services: [LocalProxy, SoundProxy] };
