/*
 * Lists both screens for the gallery, with a custom opener for the invitation page.
 */
import type { Gallery } from '../../../tests/gallery/types.ts';
import { make } from '../../engine/layout/view.ts';
import { InviteFriendView } from './InviteFriendView.ts';

export const gallery: Gallery = {
  screens: { ShareView: {}, InviteFriendView: { open: () => make(InviteFriendView).open() } },
};
