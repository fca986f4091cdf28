/*
 * Bundles the rename popup and its mediator into one feature entry.
 */
import type { Feature } from '../../app/feature.ts';
import { ReviseNameView, ReviseNameViewMediator } from './ReviseNameView.ts';

export const rename: Feature = {
  screens: [{ view: ReviseNameView, mediator: ReviseNameViewMediator, sound: true }],
};
