import { withKinds } from './theme';

/** The same by day and night, in every style: shared cards look alike whoever made them. */
export const VIVID_COLORS = withKinds({
  feed: '#FF8A5B',
  sleep: '#3FA7D6',
  diaper: '#4CC38A',
  firsts: '#FFC531',
  growth: '#FF9F1C',
  pump: '#EF5D8F',
  health: '#9B6EF3',
  routine: '#2EC4B6',
});
