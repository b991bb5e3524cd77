/*
 * Shows one past celebration as a coloured row that opens its card when pressed. The kind picks
 * the icon and the palette, and one address serves both the title and the route, so the row and
 * the card it opens speak of the same celebration.
 */
import { StyleSheet, View } from 'react-native';

import { calendarText } from '@/data/time/calendar-text';
import { useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';
import { shownName } from '@/platform/screen/shown-name';
import { AppText } from '@/ui/kit/app-text';
import { Icon } from '@/ui/kit/icon';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { openScreen } from '@/ui/kit/open-screen';
import { useTheme } from '@/ui/theme/theme-context';

import { celebrationTexts } from '../card/celebration-texts';
import type { PastCelebration } from '../past-celebrations';

/**
 * The colours are keys of the theme's activity palettes, borrowed for their looks: a birthday has
 * the palette of feeds without being one. A new kind of celebration needs an entry here.
 */
const LOOKS = {
  month: { icon: 'star', colors: 'firsts' },
  year: { icon: 'crown', colors: 'feed' },
  days: { icon: 'sparkles', colors: 'sleep' },
} as const;

/** Opens the card again, without a key: nothing is marked as seen by it. */
export function PastRow({ past: { kind, value, date }, name }: { past: PastCelebration; name: string }) {
  const { t, language } = useTranslation();
  const { colors, motion, radius, space } = useTheme();
  const palette = colors.activity[LOOKS[kind].colors];
  // Route parameters are text, so the number is turned into a string here, and the texts take it
  // in that form too.
  const address = { kind, value: String(value) };
  // A default title can run over several lines on the card, and the row has room for the first
  // one. The fallback is there for the type, since split gives at least one piece for a title.
  const [title = ''] = celebrationTexts(t, address, name, language).defaultTitle.split('\n');
  const day = calendarText(date, 'date', language);
  const look = { gap: space.md, padding: space.md, borderRadius: radius.xl, backgroundColor: palette.soft };
  return (
    <Pressable
      role="button"
      {...shownName(title, day)}
      onPress={() => openScreen({ pathname: '/celebrate', params: address })}
      style={({ pressed }) => [styles.row, look, pressed && { transform: [{ scale: motion.pressScale }] }]}
    >
      <IconBubble name={LOOKS[kind].icon} palette={palette} size="lg" onColor />
      <View style={styles.texts}>
        <AppText variant="bodyBold" color={palette.on}>
          {title}
        </AppText>
        <AppText variant="caption" color={palette.onMuted}>
          {day}
        </AppText>
      </View>
      <Icon name="chevronRight" color={palette.onMuted} />
    </Pressable>
  );
}

/**
 * The texts take all the width between the bubble and the chevron, which keeps the chevron at the
 * far end however short the title is.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1 },
});
