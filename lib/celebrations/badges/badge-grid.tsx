/*
 * Lays badges out in rows of equally wide tiles and opens a panel with more about the tapped one.
 * BadgeGrid holds the measured width, from which the tiles get their size, and the id of the
 * selected badge. A tap reaches `toggle`, which changes that id; each row then looks for the
 * selected badge among its own and, if it is there, draws the panel after itself.
 */
import { Fragment, useState } from 'react';
import { LayoutAnimation, StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';
import { useAppWindow } from '@/platform/screen/use-app-window';
import { times } from '@/studio/drawings/lists';
import { PopIn } from '@/studio/motion/pop-in';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { useTightWords } from '@/ui/kit/use-tight-words';
import { useTheme } from '@/ui/theme/theme-context';

import { Badge } from './badge';
import { BadgePanel } from './badge-panel';
import type { Progress } from './read-progress';

/**
 * Caps only the width that is assumed before the first layout; the measured one isn't held to it.
 */
const WIDEST = 520;

/** All badges. The one that is tapped tells more under its row. */
export function BadgeGrid({ badges }: { badges: readonly Progress[] }) {
  const { space } = useTheme();
  const window = useAppWindow();
  // A guess that gives the tiles a size until `onLayout` reports the real width. With a window of
  // 400 and a `space.lg` of 16 it would be 400 − 64 = 336.
  const [width, setWidth] = useState(Math.min(window.width, WIDEST) - 4 * space.lg);
  // Kept as an id, not as an object, so the panel stays open when `badges` comes anew with other
  // objects. An id that is no longer among them matches no row.
  const [selectedId, setSelectedId] = useState<string | null>(null);

  const perRow = useTightWords() ? 2 : 3;
  // Rounded down, so that a full row fits its width: at 320 with gaps of 8, three tiles get 101
  // each and take 319 with their gaps.
  const tileWidth = Math.floor((width - (perRow - 1) * space.sm) / perRow);
  // The last row may be shorter: 17 badges at three to a row make six rows, the last with two.
  const rows = times(Math.ceil(badges.length / perRow), (row) =>
    badges.slice(row * perRow, (row + 1) * perRow),
  );

  function toggle(id: string) {
    // Has to come before the state changes, since it animates the next layout: the one in which
    // the panel comes or goes and the rows below it move.
    LayoutAnimation.configureNext(LayoutAnimation.create(240, 'easeInEaseOut', 'opacity'));
    setSelectedId(id === selectedId ? null : id);
  }

  return (
    <Card style={{ paddingHorizontal: space.sm }}>
      <View
        // A browser lays out a screen that is covered at no size.
        onLayout={({ nativeEvent: { layout } }) => layout.width > 0 && setWidth(layout.width)}
        style={{ gap: space.md }}
      >
        {rows.map((row, index) => {
          // Undefined in a row without the selected badge, so that no tile there is marked and no
          // panel follows.
          const selected = row.find(({ id }) => id === selectedId);
          return (
            <Fragment key={index}>
              <View style={[styles.row, { gap: space.sm }]}>
                {row.map((progress) => (
                  <Tile
                    key={progress.id}
                    progress={progress}
                    place={badges.indexOf(progress)}
                    width={tileWidth}
                    selected={progress === selected}
                    onPress={() => toggle(progress.id)}
                  />
                ))}
              </View>
              {selected && <BadgePanel key={selected.id} progress={selected} />}
            </Fragment>
          );
        })}
      </View>
    </Card>
  );
}

interface TileProps {
  progress: Progress;
  /**
   * The index among all badges, not within the row. It sets how long the tile waits to enter, 150
   * for the fourth, and how its badge floats.
   */
  place: number;
  width: number;
  selected: boolean;
  onPress: () => void;
}

function Tile({ progress, place, width, selected, onPress }: TileProps) {
  const { t } = useTranslation();
  const { space } = useTheme();
  // A badge that moves up doesn't wait to enter a second time.
  const [delay] = useState(50 * place);
  // The key is made from the id, so each achievement needs a `title` among the texts. A screen
  // reader gets the same words that stand under the badge.
  const title = t(`celebrate.achievements.${progress.id}.title`);
  return (
    <PopIn delay={delay} scale={0.3} from={0}>
      <Pressable
        role="button"
        aria-label={title}
        aria-expanded={selected}
        onPress={onPress}
        style={[styles.tile, { width, gap: space.xs }]}
      >
        <View style={selected && styles.selected}>
          <Badge progress={progress} size={0.8 * width} place={place} />
        </View>
        <AppText
          variant="caption"
          muted={progress.n === 0}
          numberOfLines={3}
          adjustsFontSizeToFit
          minimumFontScale={0.7}
          style={styles.title}
        >
          {title}
        </AppText>
      </Pressable>
    </PopIn>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  tile: { alignItems: 'center' },
  selected: { transform: [{ scale: 1.08 }] },
  title: { alignSelf: 'stretch', textAlign: 'center' },
});
