/*
 * Lays out a tappable card: an icon bubble, a title with an optional hint, an optional large
 * number and a chevron. The kind picks one palette of the theme, and card, bubble and texts take
 * their colours from it. A screen reader gets the title and hint through shownName and the number
 * as the value text. A press hands the href to openScreen.
 */
import type { Href } from 'expo-router';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { Pressable } from '@/platform/screen/pressable';
import { shownName } from '@/platform/screen/shown-name';

import type { PaletteName } from '../theme/theme';
import { useTheme } from '../theme/theme-context';
import { AppText } from './app-text';
import { BigNumber } from './big-number';
import { Card } from './card';
import { Icon } from './icon';
import { IconBubble } from './icon-bubble';
import type { IconName } from './icons';
import { openScreen } from './open-screen';

interface ColorRowProps {
  kind: PaletteName;
  icon: IconName;
  title: string;
  /**
   * Besides its own line under the title, it moves the texts to the wider layout, which claims at
   * least half of the line.
   */
  hint?: string;
  big?: string;
  /**
   * Shows only together with big: "3" of "5" is read out as "3/5", and "3" alone as "3".
   */
  of?: string;
  href: Href;
}

/** A card in the colours of a kind that opens a screen. */
export function ColorRow({ kind, icon, title, hint, big, of, href }: ColorRowProps) {
  const { colors, space } = useTheme();
  const palette = colors.activity[kind];
  // With a number beside it, "Tummy time" stays on one line at a font scale of 1 and may shrink to
  // 0.7 of its size. At 1.3 it wraps at the space instead, while "Sleep" has no space to break at
  // and still shrinks. Without a number the title wraps freely.
  const { fontScale } = useWindowDimensions();
  // Who asked for large type gets more lines rather than small type, but no word in two halves.
  const oneLine = big !== undefined && (fontScale <= 1 || !title.includes(' '));
  return (
    <Pressable
      role="button"
      {...shownName(title, hint)}
      aria-valuetext={big && of ? `${big}/${of}` : big}
      onPress={() => openScreen(href)}
      style={({ pressed }) => pressed && styles.pressed}
    >
      <Card background={palette.base} style={[styles.row, { padding: space.md, gap: space.md }]}>
        <IconBubble name={icon} palette={palette} size="lg" onColor />
        <View style={styles.content}>
          <View style={of || hint ? styles.besideCount : styles.texts}>
            <AppText
              variant="bodyBold"
              color={palette.on}
              numberOfLines={oneLine ? 1 : undefined}
              adjustsFontSizeToFit={oneLine}
              minimumFontScale={0.7}
            >
              {title}
            </AppText>
            {hint && (
              <AppText variant="caption" color={palette.onMuted}>
                {hint}
              </AppText>
            )}
          </View>
          {big && (
            <View style={[styles.big, { paddingLeft: space.sm }]}>
              <BigNumber kind={kind} value={big} of={of} />
            </View>
          )}
        </View>
        <Icon name="chevronRight" color={palette.onMuted} />
      </Card>
    </Pressable>
  );
}

/**
 * The content takes all the width between bubble and chevron and may wrap. Texts with a hint or a
 * total start from half of that width and grow, so a number that does not fit in the rest moves to
 * a line below. Its automatic left margin keeps it at the right edge on either line.
 */
const styles = StyleSheet.create({
  pressed: { opacity: 0.85 },
  row: { flexDirection: 'row', alignItems: 'center' },
  content: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
  texts: { flexShrink: 1 },
  // A count is short: the hint takes another line before that does.
  besideCount: { flexGrow: 1, flexBasis: '50%' },
  big: { marginLeft: 'auto' },
});
