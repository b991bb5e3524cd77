import { AccessibilityInfo } from 'react-native';

/** How long something with a button stays that would usually stay `time`: the phone's settings may ask for longer. */
export async function timeToAct(time: number): Promise<number> {
  return Math.max(time, await AccessibilityInfo.getRecommendedTimeoutMillis(time));
}
