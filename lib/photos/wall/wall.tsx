/** What the monthly wall and the belly wall are both made of. */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import type { SeriesItem } from '@/data/records/photo-series';
import { useTranslation } from '@/i18n/i18n';
import { photoUri } from '@/platform/files/photo-files';
import { SkyBackdrop } from '@/studio/backdrops/sky-backdrop';
import { Bunting } from '@/studio/bunting/bunting';
import { galleryAccent } from '@/studio/bunting/gallery';
import { cycled, times } from '@/studio/drawings/lists';
import { useToast } from '@/ui/frame/toast-context';
import { useScreenFocused } from '@/ui/frame/use-screen-focused';
import { AppText } from '@/ui/kit/app-text';
import { openScreen } from '@/ui/kit/open-screen';
import { useTheme } from '@/ui/theme/theme-context';

import { MONTHLY_PHOTOS_MAX } from '../monthly/monthly-slots';
import { Polaroid, type PolaroidProps } from '../polaroid/polaroid';
import { Clothesline, LINE_DELAYS, LINE_TILTS, PER_LINE } from './clothesline';
import { useWallSize } from './use-wall-size';

/**
 * Stands still while another screen has the focus, and shares its scale with the prints.
 */
export function WallSky() {
  const { k } = useWallSize();
  return <SkyBackdrop k={k} still={!useScreenFocused()} />;
}

interface WallProps {
  title?: string;
  caption: string;
  children: ReactNode;
}

export function Wall({ title, caption, children }: WallProps) {
  const { space } = useTheme();
  const { k } = useWallSize();
  return (
    <View style={[styles.column, { gap: space.sm }]}>
      <Bunting flags={12} k={k} />
      {title && (
        <AppText variant="title" style={styles.centred}>
          {title}
        </AppText>
      )}
      <AppText variant="caption" muted style={styles.centred}>
        {caption}
      </AppText>
      {children}
    </View>
  );
}

interface WallLinesProps {
  /** The months or weeks to hang. */
  shown: readonly number[];
  /**
   * Looked up by `n`, so their order doesn't matter and numbers without an item are fine.
   */
  items: readonly SeriesItem[];
  /** The one that is to be filled now, and the last that can be. */
  current: number | null;
  /**
   * Numbers above this can't be filled yet.
   */
  reached: number;
  printOf: (n: number) => { label: string } & Pick<PolaroidProps, 'pegColor' | 'frameColor'>;
  onAdd: (n: number) => void;
}

/**
 * Hangs the numbers in rows and works out for each print what it shows and what a press does.
 */
export function WallLines({ shown, items, current, reached, printOf, onAdd }: WallLinesProps) {
  const { t } = useTranslation();
  const theme = useTheme();
  const { showToast } = useToast();
  const { width, k } = useWallSize();

  // The first case that fits wins: a cover, photos on their way, too early, then open. With
  // `current` 5 and `reached` 6 and no items, 7 is soon, 5 is current, and 6 and 3 are empty. As
  // covers come first, a photo beyond `reached` still shows and opens.
  function hung(n: number, label: string): Omit<PolaroidProps, 'k'> {
    const item = items.find((other) => other.n === n);
    if (item?.cover) {
      const onPress = () => openScreen({ pathname: '/photos', params: { entry: item.entryId } });
      return { state: 'photo', uri: photoUri(item.cover), count: item.count, onPress };
    }
    // Photos are counted here but there is no cover to show yet. A count of 0 falls through to the
    // cases below.
    if (item?.coming) {
      const waiting = `${t('photos.count', { count: item.coming })} · ${t('sync.status.syncing')}`;
      const isFull = item.coming >= MONTHLY_PHOTOS_MAX;
      return {
        state: 'coming',
        accessibilityLabel: `${label} · ${waiting}`,
        // More can be added while others are still on their way, but at the maximum a press only
        // says what is being waited for.
        onPress: () => (isFull ? showToast(waiting) : onAdd(n)),
      };
    }
    // Without an `onPress`, as there is nothing to add yet.
    if (n > reached) return { state: 'soon', accessibilityLabel: `${label} · ${t('monthly.soon')}` };
    return {
      state: n === current ? 'current' : 'empty',
      accessibilityLabel: `${label} · ${t('monthly.add')}`,
      onPress: () => onAdd(n),
    };
  }

  // `n` is the month or week, `at` the place within its line, from 0 to 2. Delay and period are
  // computed from them, not drawn by lot, so a new render keeps the rhythm: 3 in the last place
  // waits 800 + 499 = 1299 and swings with a period of 3600 + 1167 = 4767. What `hung` returns is
  // spread last and wins.
  function print(n: number, at: number) {
    const own = printOf(n);
    return (
      <Polaroid
        key={n}
        k={k}
        index={n - 1}
        pegColor={galleryAccent(theme, n)}
        tilt={cycled(LINE_TILTS, at)}
        // No two swing in step.
        delay={cycled(LINE_DELAYS, at) + ((n * 733) % 1700)}
        period={3600 + ((n * 389) % 1300)}
        {...own}
        {...hung(n, own.label)}
      />
    );
  }

  // Rounded up so that the rest gets a line too: seven numbers make lines of 3, 3 and 1.
  return (
    <View>
      {times(Math.ceil(shown.length / PER_LINE), (line) => (
        <Clothesline key={line} k={k} width={width} bleed={theme.space.lg}>
          {shown.slice(line * PER_LINE, (line + 1) * PER_LINE).map(print)}
        </Clothesline>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { alignItems: 'center' },
  centred: { maxWidth: '100%', textAlign: 'center' },
});
