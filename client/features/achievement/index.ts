import type { Feature } from '../../app/feature.ts';
import { AchievementProxy } from './AchievementProxy.ts';

export const achievement: Feature = { proxies: [AchievementProxy] };
