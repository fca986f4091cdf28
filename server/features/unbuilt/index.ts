// Empty replies for unbuilt features whose data the client requests on its own. Any other request without a handler
// is refused as not open.
import type { Feature } from '../../core/feature.ts';

export const unbuilt: Feature = {
  requests: {
  },
};
