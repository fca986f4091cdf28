// Empty replies for unbuilt features whose data the client requests on its own. Any other request without a handler
// is refused as not open.
import type { Feature } from '../../core/feature.ts';

const nothing = () => ({});

export const unbuilt: Feature = {
  requests: {
    c2s_family_dungeon_info_req: nothing,
    c2s_family_dungeon_play_info_req: nothing,
    c2s_global_family_dungeon_player_rank_req: () => ({ self_rank: 101, self_score: 0 }),
    c2s_global_family_dungeon_family_rank_req: () => ({ self_rank: 101, self_score: 0 }),
  },
};
