// The features of the game, one line each.

import type { Feature } from './app/feature.ts';
import { app } from './app/index.ts';
import { model } from './model/index.ts';
import { net } from './net/index.ts';
import { platform } from './platform/index.ts';

export const features: readonly Feature[] = [app, platform, net, model];
