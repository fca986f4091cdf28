// All features. Who signs in is told about them in this order: later ones may rely on what earlier ones have told.
import type { Feature } from './core/feature.ts';
import { formations } from './formations.ts';
import { gear } from './gear.ts';
import { guide } from './guide.ts';
import { heroes } from './heroes.ts';
import { items } from './items.ts';
import { newcomers } from './newcomers.ts';
import { operator } from './operator.ts';
import { profiles } from './profiles.ts';
import { recharge } from './recharge.ts';
import { simulated } from './simulated.ts';
import { unbuilt } from './unbuilt.ts';
import { user } from './user.ts';

export const features: readonly Feature[] = [
  unbuilt,
  newcomers,
  user,
  items,
  heroes,
  formations,
  gear,
  profiles,
  recharge,
  guide,
  operator,
  simulated,
];
