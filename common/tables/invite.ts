// The rewards for sharing the game and inviting players.
import { keyed, map, number, type RowOf, text } from './form.ts';
import { items, rewardItems } from './shared.ts';

const shareForm = { event_id: number('event_id'), title: text('title'), description: text('description') };

export const shareTable = { events: keyed('share', 'event_id', shareForm, 'unbroken') };

/**
 * `rewards` is keyed by a number of friends and declared 'unbroken'; `gifts` is keyed by gift id
 * without that mark, so a key of one means nothing in the other.
 */
export const inviteTable = {
  maxFriend: number('friend_max'),
  maxSend: number('get_max'),
  rewards: map('invites', number('friend_number'), rewardItems('reward'), 'unbroken'),
  gifts: map('gifts', number('gift_id'), items('reward')),
};
export type ShareInfo = RowOf<typeof shareForm>;
