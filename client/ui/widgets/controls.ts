// Layout builders for the game's own controls.
import { kind } from '../../engine/layout/layout.ts';
import { registerClass } from '../../engine/layout/registry.ts';
import { CustomPanel } from './CustomPanel.ts';
import { MaskProgress } from './MaskProgress.ts';
import { ScaleButton } from './ScaleButton.ts';

registerClass('ScaleButton', ScaleButton);
registerClass('MaskProgress', MaskProgress);
registerClass('CustomPanel', CustomPanel);

export const scaleButton = kind<ScaleButton>('ScaleButton');
export const maskProgress = kind<MaskProgress>('MaskProgress');
export const customPanel = kind<CustomPanel>('CustomPanel');
