import type { IconName } from '@/ui/kit/icons';
import type { PaletteName } from '@/ui/theme/theme';

export interface Look {
  icon: IconName;
  /** Whose colours it has. */
  kind: PaletteName;
}
