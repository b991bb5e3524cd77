/*
 * Draws one group of features as a heading with a card for each step, visited or not. `Group`
 * works out from the visited screen keys which steps are still pending and hands each `StepRow` a
 * plain flag. The flag changes the wording and adds a check, but the link opens the same screen
 * either way, without a tour.
 */
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { Icon } from '@/ui/kit/icon';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { openScreen } from '@/ui/kit/open-screen';
import type { ActivityPalette } from '@/ui/theme/theme';
import { useTheme } from '@/ui/theme/theme-context';

import { type DiscoverGroup, type DiscoverStep, GROUP_KIND } from './discover-groups';
import { pendingSteps } from './step-to-suggest';

/**
 * Extends the touch area of the small text link on each side without moving the layout.
 */
const LINK_REACH = 8;

/** The features of one group, with a check at those that were visited. */
export function Group({ group, seen }: { group: DiscoverGroup; seen: ReadonlySet<string> }) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  const palette = colors.activity[GROUP_KIND[group.id]];
  // Goes by visits alone: a step that was dismissed but never visited still shows as untried here,
  // though it is no longer suggested. The filter returns the same step objects, which is why
  // `includes` can compare them below.
  const pending = pendingSteps(group, seen);
  return (
    <View style={{ gap: space.sm }}>
      <AppText role="heading" variant="title">
        {t(`discover.groups.${group.id}`)}
      </AppText>
      {group.steps.map((step) => (
        <StepRow key={step.id} step={step} palette={palette} visited={!pending.includes(step)} />
      ))}
    </View>
  );
}

interface StepRowProps {
  step: DiscoverStep;
  palette: ActivityPalette;
  visited: boolean;
}

/**
 * Only the link reacts to a press, not the whole card.
 */
function StepRow({ step, palette, visited }: StepRowProps) {
  const { t } = useTranslation();
  const { space } = useTheme();
  const title = t(`discover.steps.${step.id}.title`);
  // The same words stand on many rows, so the link's accessible label joins them with the title,
  // which tells the links apart when they are read out alone.
  const action = t(visited ? 'discover.open' : 'discover.try');
  return (
    <Card background={palette.soft} style={[styles.row, { gap: space.md, padding: space.md }]}>
      <IconBubble name={step.icon} palette={palette} onColor />
      <View style={styles.fill}>
        <AppText variant="bodyBold" color={palette.on}>
          {title}
        </AppText>
        <AppText variant="caption" color={palette.onMuted}>
          {t(`discover.steps.${step.id}.text`)}
        </AppText>
        <Pressable
          role="button"
          aria-label={`${action}: ${title}`}
          hitSlop={LINK_REACH}
          onPress={() => openScreen(step.href)}
          style={({ pressed }) => [
            styles.link,
            { gap: space.xs, paddingTop: space.sm },
            pressed && styles.pressed,
          ]}
        >
          {visited && <Icon name="check" size="sm" color={palette.on} />}
          <AppText variant="bodyBold" color={palette.on}>
            {`${action} ›`}
          </AppText>
        </Pressable>
      </View>
    </Card>
  );
}

/**
 * `flex-start` keeps the bubble at the top of the card when the text beside it runs over several
 * lines.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start' },
  fill: { flex: 1 },
  link: { flexDirection: 'row', alignItems: 'center' },
  pressed: { opacity: 0.6 },
});
