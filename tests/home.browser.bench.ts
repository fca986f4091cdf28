// What a frame of the home costs, the screen on which players spend most of their time.
import { UIManager } from '../client/ui/UIManager.ts';
import type { Figure } from '../tools/figures.ts';
import { sceneCost } from './scene-cost.ts';

export default async function measure(): Promise<Figure[]> {
  await import('./pages/home.ts');
  await new Promise(resolve => setTimeout(resolve, 4000));
  // The bare sprites are those of the home scene alone. Hidden activity rows would still take time, so close them.
  UIManager.shutdown('MainActivityMenuView', false);
  return sceneCost('home');
}
