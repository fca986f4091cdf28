/*
 * Adds a ControlsView to the stage once its preparation has finished.
 */
import { stage } from '../../client/engine/display/stage.ts';
import { ControlsView, prepareControls } from './ControlsView.ts';

await prepareControls();
stage.addChild(new ControlsView()).fill = true;
