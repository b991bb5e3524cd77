/*
 * Lays out one day as a picture to share: a coloured band with the date, name and age, three tiles
 * of totals that overlap it, then the optional strip and list, and a closing line. It keeps no
 * state and takes the day as already worked out, so the same props and theme lead to the same
 * layout. The caller holds the ref and does the capturing. Wording is passed in for the band and
 * tiles.
 */
import type { Ref } from 'react';
import { type HostInstance, StyleSheet, View } from 'react-native';

import { formatAge } from '@/data/time/format-time';
import { LEGAL } from '@/settings/legal';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { Mascot } from '@/ui/kit/mascot';
import { useTheme } from '@/ui/theme/theme-context';

import type { Day, Included } from './day';
import { dateLabel, type DayTile, dayTiles, type Wording } from './day-texts';
import { HoursList } from './hours-list';
import { HoursStrip } from './hours-strip';

interface DayCardProps {
  day: Day;
  /**
   * `notes` matters only together with `list`, because the notes are shown inside the list.
   */
  included: Included;
  wording: Wording;
  /** The view to capture. */
  ref: Ref<HostInstance>;
}

/** A day at a glance, as it is shared. */
export function DayCard({ day, included, wording, ref }: DayCardProps) {
  const { colors, radius, space } = useTheme();
  // `collapsable={false}` keeps Android from flattening this view away, which would leave the ref
  // without a native view to capture. The background is set here too, so that the picture doesn't
  // depend on what lies behind the card.
  return (
    <View
      ref={ref}
      collapsable={false}
      testID="day-card"
      style={[styles.card, { borderRadius: radius.xl, backgroundColor: colors.background }]}
    >
      <Band day={day} wording={wording} />
      <View style={{ gap: space.md, marginTop: -space.lg, padding: space.sm, paddingTop: 0 }}>
        <View style={[styles.tiles, { gap: space.sm }]}>
          {dayTiles(day, wording).map((tile) => (
            <Tile key={tile.kind} {...tile} />
          ))}
        </View>
        {included.strip && <HoursStrip day={day} />}
        {included.list && <HoursList day={day} notes={included.notes} />}
        <View style={[styles.closing, { gap: space.xs, paddingBottom: space.sm }]}>
          <Mascot size={18} />
          <AppText variant="caption" muted>
            {LEGAL.site}
          </AppText>
        </View>
      </View>
    </View>
  );
}

/**
 * Its bottom padding and the negative margin of the block after it belong together. The tiles are
 * pulled up by `space.lg`, and the band pads by `space.lg + space.md`, so `space.md` of colour
 * stays free between the words and the tiles. Change one and the other has to follow.
 */
function Band({ day, wording: { t, language } }: Pick<DayCardProps, 'day' | 'wording'>) {
  // `showMascot` governs the disc in the band; the small mascot in the closing line is drawn
  // without asking it.
  const { colors, showMascot, space } = useTheme();
  const { base, on, onMuted } = colors.activity.sleep;
  const look = {
    gap: space.md,
    padding: space.md,
    paddingBottom: space.lg + space.md,
    backgroundColor: base,
  };
  // The age is reckoned at the start of the day shown, not at the present moment, so an old day's
  // card tells how old the baby was then.
  return (
    <View style={[styles.band, look]}>
      {showMascot && (
        <View style={[styles.disc, { backgroundColor: colors.surface }]}>
          <Mascot size={58} />
        </View>
      )}
      <View style={styles.fill}>
        <AppText variant="caption" color={onMuted}>
          {dateLabel(day, language)}
        </AppText>
        <AppText variant="title" role="heading" color={on}>
          {t('dayCard.heading', { name: day.baby.name })}
        </AppText>
        <AppText variant="caption" color={onMuted}>
          {formatAge(day.baby.birthDate, day.start)}
        </AppText>
      </View>
    </View>
  );
}

/**
 * `kind` picks both the icon and the palette, so a tile's colours match those of its activity
 * elsewhere on the card.
 */
function Tile({ kind, value, label, detail }: DayTile) {
  const { colors, fontSize, space } = useTheme();
  const palette = colors.activity[kind];
  // Smaller than a caption's own size, with the line height set to go with it: 1.25 times the
  // font, so 10 would give 12.5.
  const small = { fontSize: fontSize.tab, lineHeight: 1.25 * fontSize.tab };
  // The three tiles share the width, so long words have little room. Value and label keep to one
  // line, while the detail may take two and then shrinks to fit. A `false` detail draws nothing.
  return (
    <Card style={[styles.tile, { padding: space.sm }]}>
      <IconBubble name={kind} palette={palette} size="sm" />
      <AppText variant="title" oneLine style={[styles.centred, { marginTop: space.xs }]}>
        {value}
      </AppText>
      <AppText variant="caption" color={palette.onMuted} oneLine style={styles.centred}>
        {label}
      </AppText>
      {detail && (
        <AppText
          variant="caption"
          muted
          numberOfLines={2}
          adjustsFontSizeToFit
          style={[styles.centred, small]}
        >
          {detail}
        </AppText>
      )}
    </Card>
  );
}

/**
 * `overflow` clips the band's square corners to the card's rounded ones. The disc's radius is half
 * its 72, which makes it a circle. `tile` centres its children, which would shrink a text to its
 * own width, so `centred` stretches it back to give the text the tile's full width to fit in.
 */
const styles = StyleSheet.create({
  card: { overflow: 'hidden' },
  band: { flexDirection: 'row', alignItems: 'center' },
  disc: { width: 72, height: 72, borderRadius: 36, alignItems: 'center', justifyContent: 'center' },
  fill: { flex: 1 },
  tiles: { flexDirection: 'row' },
  tile: { flex: 1, alignItems: 'center' },
  centred: { alignSelf: 'stretch', textAlign: 'center' },
  closing: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
});
