// The assistants of the default formation and their resonance. The formation's model holds the assistants.
import type { Feature } from '../../app/feature.ts';
import { AssistantView, AssistantViewMediator } from './AssistantView.ts';
import { ResonateView, ResonateViewMediator } from './ResonateView.ts';

export const assistant: Feature = {
  screens: [
    { view: AssistantView, mediator: AssistantViewMediator, sound: true },
    { view: ResonateView, mediator: ResonateViewMediator, effect: 'static', sound: true },
  ],
};
