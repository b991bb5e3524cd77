/*
 * Shows three tiles with the number of contractions in the last hour, their average length and the
 * average time between starts. The figures arrive ready made in seconds; here they are just
 * formatted and coloured.
 */
import { StyleSheet } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { useTheme } from '@/ui/theme/theme-context';

import { TileRows } from '../tools/tile-rows';
import type { ContractionStats } from './contraction-stats';
import { shortStopwatch } from './contractions';

/** The last hour, as the midwife will ask for it. */
export function ContractionFigures({ stats }: { stats: ContractionStats }) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  // Compares with null rather than testing for a falsy value, so that an average of 0 seconds is
  // still shown as a time.
  const time = (seconds: number | null) => (seconds === null ? '—' : shortStopwatch(seconds));
  // The caption is both the React key and the last part of the translation key, and "as const"
  // keeps it a literal type for that. With no contractions the tiles show 0 and two dashes; with
  // one, they show 1, its length and a dash, as an interval takes two starts.
  const tiles = [
    { caption: 'inHour', icon: 'history', palette: colors.activity.feed, value: String(stats.count) },
    {
      caption: 'avgDuration',
      icon: 'contraction',
      palette: colors.activity.sleep,
      value: time(stats.avgDuration),
    },
    { caption: 'avgInterval', icon: 'sync', palette: colors.activity.growth, value: time(stats.avgInterval) },
  ] as const;

  // The number of columns matches the number of tiles, so they share one row.
  return (
    <TileRows columns={3}>
      {tiles.map(({ caption, icon, palette, value }) => (
        <Card
          key={caption}
          background={palette.soft}
          style={[styles.tile, { gap: space.xs, paddingHorizontal: space.sm, paddingVertical: space.md }]}
        >
          <IconBubble name={icon} palette={palette} size="sm" onColor />
          <AppText variant="title" color={palette.on} oneLine style={styles.text}>
            {value}
          </AppText>
          <AppText variant="caption" color={palette.onMuted} style={styles.text}>
            {t(`pregnancy.contractions.${caption}`)}
          </AppText>
        </Card>
      ))}
    </TileRows>
  );
}

const styles = StyleSheet.create({
  tile: { flex: 1, alignItems: 'center' },
  text: { alignSelf: 'stretch', textAlign: 'center' },
});
