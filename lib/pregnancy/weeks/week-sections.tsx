/*
 * Turns a week of pregnancy into coloured text cards: the baby, the body and a tip, with a card
 * for twins or more and one for the partner where they apply. WeekSections gets plain data from
 * sectionsOf and maps it to WeekCards, so which cards exist is decided apart from how they look.
 * Side by side, the cards scroll and end in one that opens the week screen. Stacked, they are a
 * plain column without that last card.
 */
import { ScrollView, StyleSheet, View } from 'react-native';

import type { Trimester } from '@/data/pregnancy/pregnancy-calendar';
import { type Translate, useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';
import { AppText } from '@/ui/kit/app-text';
import { Icon } from '@/ui/kit/icon';
import { IconBubble } from '@/ui/kit/icon-bubble';
import type { IconName } from '@/ui/kit/icons';
import { openScreen } from '@/ui/kit/open-screen';
import { useTheme } from '@/ui/theme/theme-context';

import type { PregnancyRole } from '../record/pregnancy-role';
import { weekInfo } from './pregnancy-weeks';

/**
 * The row snaps by this width plus the gap between cards. A card of another width, or a gap that
 * isn't space.sm, would make the stops drift away from the card edges.
 */
const CARD_WIDTH = 280;
const LAST_CARD_WIDTH = 120;
/**
 * Keys of colors.activity, borrowed for their colours alone. A partner's view of twins has five
 * cards, so the fifth, at index 4, starts again with the colour of the first.
 */
const KINDS = ['pump', 'feed', 'growth', 'sleep'] as const;

interface WeekSectionsProps {
  week: number;
  trimester: Trimester;
  role: PregnancyRole;
  /**
   * Left out, it counts as one. Two or more bring a card of their own, and from three on it speaks
   * of triplets.
   */
  babies?: number;
  /** One under the other, in place of side by side. */
  stack?: boolean;
}

interface Section {
  icon: IconName;
  label: string;
  text: string;
}

/** What happens in a week, to the baby and to the body. */
export function WeekSections(props: WeekSectionsProps) {
  const { t } = useTranslation();
  const { space } = useTheme();
  // The icon doubles as the React key, so no two sections may share one. A stacked card gets no
  // width and fills the column.
  const cards = sectionsOf(props, t).map((section, index) => (
    <WeekCard key={section.icon} {...section} index={index} width={props.stack ? undefined : CARD_WIDTH} />
  ));

  if (props.stack) return <View style={{ gap: space.sm }}>{cards}</View>;
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      snapToInterval={CARD_WIDTH + space.sm}
      decelerationRate="fast"
      // The cards cast a shadow on what is below.
      style={{ marginHorizontal: -space.md, marginBottom: -space.xl }}
      contentContainerStyle={{ gap: space.sm, paddingHorizontal: space.md, paddingBottom: space.xl }}
    >
      {cards}
      <AllWeeksCard week={props.week} />
    </ScrollView>
  );
}

/**
 * The order of this list is the order on the screen. A section that doesn't apply leaves false in
 * its place, which is dropped at the end: twins seen by the mother give baby, twins, body and tip.
 */
function sectionsOf({ week, trimester, role, babies = 1 }: WeekSectionsProps, t: Translate): Section[] {
  // The key is built from the week that weekInfo returns, not from the one passed in. The const
  // assertion keeps it a template literal type in place of a plain string.
  const texts = `pregnancy.weeks.w${weekInfo(week).week}` as const;
  const partner = role === 'partner';
  const sections: (Section | false)[] = [
    {
      icon: 'baby',
      label: t(babies > 1 ? 'pregnancy.home.babyLabelMany' : 'pregnancy.home.babyLabel'),
      text: t(`${texts}.baby`),
    },
    babies > 1 && {
      icon: 'heart',
      label: t(babies > 2 ? 'pregnancy.multiple.labelTriplets' : 'pregnancy.multiple.labelTwins'),
      text: t(`pregnancy.multiple.t${trimester}`, { context: babies > 2 ? 'triplets' : undefined }),
    },
    {
      icon: 'pregnancy',
      label: t(partner ? 'pregnancy.home.partnerBodyLabel' : 'pregnancy.home.bodyLabel'),
      text: t(`${texts}.body`),
    },
    { icon: 'sparkles', label: t('pregnancy.home.tipLabel'), text: t(`${texts}.tip`) },
    partner && {
      icon: 'partner',
      label: t('pregnancy.home.forPartnerLabel'),
      text: t(`pregnancy.partnerTips.t${trimester}`),
    },
  ];
  // Comparing with false, and not just testing for truth, lets TypeScript infer that only sections
  // remain, so no cast is needed.
  return sections.filter((section) => section !== false);
}

function WeekCard({ icon, label, text, index, width }: Section & { index: number; width?: number }) {
  const { colors, radius, space } = useTheme();
  // The remainder is always a place within KINDS, so the fallback is never used and only settles
  // the type.
  const palette = colors.activity[KINDS[index % KINDS.length] ?? 'pump'];
  return (
    <View
      style={{
        width,
        gap: space.sm,
        padding: space.md,
        borderRadius: radius.lg,
        backgroundColor: palette.soft,
      }}
    >
      <View style={[styles.head, { gap: space.sm }]}>
        <IconBubble name={icon} palette={palette} size="sm" onColor />
        <AppText role="heading" variant="bodyBold" color={palette.on} style={styles.label}>
          {label}
        </AppText>
      </View>
      <AppText color={palette.on}>{text}</AppText>
    </View>
  );
}

function AllWeeksCard({ week }: { week: number }) {
  const { t } = useTranslation();
  const { colors, radius, space } = useTheme();
  // No height is set: the row stretches this card to the tallest one beside it, and the centring
  // in styles.last keeps the icon and the words in the middle.
  const card = { gap: space.sm, padding: space.md, borderRadius: radius.lg, backgroundColor: colors.surface };
  return (
    <Pressable
      role="button"
      aria-label={t('pregnancy.home.allWeeks')}
      onPress={() => openScreen({ pathname: '/pregnancy/week', params: { week } })}
      style={({ pressed }) => [styles.last, card, pressed && styles.pressed]}
    >
      <Icon name="chevronRight" size="lg" color={colors.primary} />
      <AppText variant="caption" color={colors.primary} style={styles.centred}>
        {t('pregnancy.home.allWeeks')}
      </AppText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center' },
  label: { flex: 1 },
  last: { width: LAST_CARD_WIDTH, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.7 },
  centred: { textAlign: 'center' },
});
