/*
 * Waits for the preparation, then adds a FairView to the stage.
 */
import { stage } from '../../client/engine/display/stage.ts';
import { FairView, prepareFair } from './FairView.ts';

await prepareFair();
stage.addChild(new FairView()).fill = true;
