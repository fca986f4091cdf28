// What the town costs, where players spend their time.
import type { Figure } from '../tools/figures.ts';
import { sceneCost } from './scene-cost.ts';

export default async function measure(): Promise<Figure[]> {
  await import('./pages/town.ts');
  await new Promise(resolve => setTimeout(resolve, 4000));
  return sceneCost('home');
}
