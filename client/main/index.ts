import type { Feature } from '../app/feature.ts';
import { GuideProxy } from './GuideProxy.ts';
import { ReminderProxy } from './ReminderProxy.ts';
import { SystemProxy } from './SystemProxy.ts';

export const main: Feature = { order: -50, proxies: [SystemProxy, ReminderProxy, GuideProxy] };
