import type { ActivityKind } from '@/data/entry/entry';
import type { IconName } from '@/ui/kit/icons';

export interface Look {
  icon: IconName;
  /** Whose colours it has. */
  kind: ActivityKind;
}
