import { build } from '../tools/build.ts';

/** Before the first journey, so that none of them waits for it. */
export const setup = () => build('content', 'art', 'driver');
