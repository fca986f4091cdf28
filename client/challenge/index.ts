/*
 * Hands over three models to be created at sign-in, at the default start-up order.
 */
import type { Feature } from '../app/feature.ts';
import { DreamLandProxy } from './DreamLandProxy.ts';
import { PlanetAdventureProxy } from './PlanetAdventureProxy.ts';
import { RaceProxy } from './RaceProxy.ts';

export const challenge: Feature = { proxies: [DreamLandProxy, PlanetAdventureProxy, RaceProxy] };
