/*
 * A square Skeleton, made round by a radius of half its size.
 */
import { Skeleton } from './skeleton';

export function SkeletonCircle({ size, color }: { size: number; color?: string }) {
  return <Skeleton width={size} height={size} radius={size / 2} color={color} />;
}
