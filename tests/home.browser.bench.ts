// What the town costs, where players spend their time.
import { UIManager } from '../client/ui/UIManager.ts';
import type { Figure } from '../tools/figures.ts';
import { sceneCost } from './scene-cost.ts';

export default async function measure(): Promise<Figure[]> {
  await import('./pages/home.ts');
  await new Promise(resolve => setTimeout(resolve, 4000));
  // The bare sprites are those of the town alone, and the activity rows would go on working although they are hidden.
  UIManager.shutdown('MainActivityMenuView', false);
  return sceneCost('home');
}
