/*
 * Shows the tips of one topic as cards to swipe, with a row of dots for the place. The measured
 * width decides the size of a page, and the scroll offset divided by that size gives the current
 * dot.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { textOfCode, useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { Enter } from '@/ui/kit/enter';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { useTheme } from '@/ui/theme/theme-context';

import type { PartnerTopic } from './partner-topics';

/**
 * Milliseconds between scroll reports. They only move the dots, so they needn't come with every
 * frame.
 */
const REPORT_EVERY = 64;
const CARD_HEIGHT = 200;
const DOT = { size: 8, current: 20, gap: 6 };

/** A topic's tips to swipe through. */
export function TopicPanel({ topic: { key, kind, tips } }: { topic: PartnerTopic }) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  // Zero until the first layout. The cards wait for it, since pages sized from zero would be only
  // as wide as their padding.
  const [width, setWidth] = useState(0);
  const [current, setCurrent] = useState(0);
  const palette = colors.activity[kind];
  // Cards slide in from the edges of the screen, and their shadows aren't cut off.
  const edges = { marginHorizontal: -space.lg, marginVertical: -space.md };
  // Paging moves by the width of the scroll view, which the margins widen by one space on each
  // side, so a page must be wider by the same two. Its padding takes them off the card again. With
  // a width of 343 and a space of 16 a page is 375 wide, and an offset of 760 rounds to page 2,
  // the third dot.
  const page = { width: width + 2 * space.lg, paddingHorizontal: space.lg, paddingVertical: space.md };

  // An icon is the key of its card and its dot, so it may occur only once in a topic. The text
  // goes by position: moving an icon in the list pairs it with another tip.
  return (
    <Enter>
      <View onLayout={(event) => setWidth(event.nativeEvent.layout.width)} style={{ gap: space.md }}>
        <AppText role="heading" variant="title">
          {t(`pregnancy.partner.${key}.title`)}
        </AppText>
        {width > 0 && (
          <ScrollView
            horizontal
            pagingEnabled
            // Nothing in it takes the focus, and the arrow keys only turn what has it.
            tabIndex={0}
            showsHorizontalScrollIndicator={false}
            scrollEventThrottle={REPORT_EVERY}
            onScroll={(event) => setCurrent(Math.round(event.nativeEvent.contentOffset.x / page.width))}
            style={edges}
          >
            {tips.map((icon, index) => (
              <View key={icon} style={[styles.page, page]}>
                <Card background={palette.soft} style={[styles.card, { gap: space.md }]}>
                  <View style={styles.head}>
                    <IconBubble name={icon} palette={palette} size="lg" onColor />
                    <AppText variant="label" color={palette.onMuted}>
                      {t('pregnancy.partner.count', { n: index + 1, total: tips.length })}
                    </AppText>
                  </View>
                  <AppText variant="bodyBold" color={palette.on}>
                    {textOfCode(t, `pregnancy.partner.${key}`, `t${index + 1}`)}
                  </AppText>
                </Card>
              </View>
            ))}
          </ScrollView>
        )}
        <View style={styles.dots}>
          {tips.map((icon, index) => (
            <View
              key={icon}
              style={[
                styles.dot,
                index === current
                  ? { width: DOT.current, backgroundColor: palette.base }
                  : { width: DOT.size, backgroundColor: colors.border },
              ]}
            />
          ))}
        </View>
      </View>
    </Enter>
  );
}

/**
 * Pages stretch to the tallest one and the cards grow to fill them, so a short tip gets a card as
 * high as a long one.
 */
const styles = StyleSheet.create({
  page: { flexGrow: 1 },
  card: { flexGrow: 1, minHeight: CARD_HEIGHT },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  dots: { flexDirection: 'row', justifyContent: 'center', gap: DOT.gap },
  dot: { height: DOT.size, borderRadius: DOT.size / 2 },
});
