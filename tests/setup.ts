import { build } from '../tools/build.ts';

/** Builds the game once before all browser journeys, so that none of them has to wait for the build. */
export const setup = () => build('content', 'art', 'driver');
