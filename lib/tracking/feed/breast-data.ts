import type { BreastFeedData, BreastSide } from '@/data/entry/entry';

/** What is stored of a feed whose minutes were filled in. Where both sides had some, only a stopwatch knows the last one. */
export function breastData(leftMin: number, rightMin: number, timedLast?: BreastSide): BreastFeedData {
  const data: BreastFeedData = {
    method: 'breast',
    leftSeconds: leftMin * 60,
    rightSeconds: rightMin * 60,
  };
  const lastSide = onlySide(leftMin, rightMin) ?? timedLast;
  if (lastSide) data.lastSide = lastSide;
  return data;
}

function onlySide(left: number, right: number): BreastSide | null {
  if (left > 0 && right > 0) return null;
  return left > 0 ? 'left' : 'right';
}
