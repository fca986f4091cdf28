import type { Feature } from '../app/feature.ts';
import { UserProxy } from './UserProxy.ts';

export const model: Feature = { services: [UserProxy] };
