/*
 * Lists CollectView for the picture gallery, which makes and opens the view directly.
 */
import type { Gallery } from '../../../tests/gallery/types.ts';
import { make } from '../../engine/layout/view.ts';
import { CollectView } from './CollectView.ts';

export const gallery: Gallery = { screens: { CollectView: { open: () => make(CollectView).open() } } };
