// The time-limited activities.
import { map, number, text } from './form.ts';

export const activityTable = { helpTip: map('activity', number('activity_id'), text('help')) };
