/*
 * Shows the gift code page on its own in the gallery, outside the welfare hub.
 */
import type { Gallery } from '../../../tests/gallery/types.ts';
import { make } from '../../engine/layout/view.ts';
import { ActivationCodeView } from './ActivationCodeView.ts';

export const gallery: Gallery = { screens: { ActivationCodeView: { open: () => make(ActivationCodeView).open() } } };
