/*
 * Shows the number of teeth out of all in TEETH, as a figure and as a bar.
 */
import { TEETH } from '@/health/teeth/teeth';
import { useTranslation } from '@/i18n/i18n';
import { BigNumber } from '@/ui/kit/big-number';
import { FillBar } from '@/ui/kit/progress-bar';
import { useTheme } from '@/ui/theme/theme-context';
import { TileBase } from '@/ui/tiles/tile-base';
import { TileHead } from '@/ui/tiles/tile-head';

/**
 * The count should lie between 0 and TEETH.length, as the share goes to the bar as it is. The
 * figure, the bar and the value of the tile all use the same total, so they agree.
 */
export function TeethTile({ count }: { count: number }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const title = t('teeth.title');
  return (
    <TileBase kind="diaper" href="/teeth" label={title} value={`${count}/${TEETH.length}`}>
      <TileHead kind="diaper" icon="tooth" title={title} arrow>
        <BigNumber kind="diaper" value={String(count)} of={String(TEETH.length)} />
      </TileHead>
      <FillBar share={count / TEETH.length} color={colors.activity.diaper.onMuted} />
    </TileBase>
  );
}
