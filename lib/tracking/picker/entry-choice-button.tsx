/*
 * Draws one choice of the picker as a wide button: an icon bubble, the translated label and, for a
 * choice without a form, a chevron to show that more choices follow. The colours come from the
 * theme's palette for the choice's kind, so the two feed choices share theirs and differ by icon
 * and label. What a press does is left to the parent, which passes onPress.
 */
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { Icon } from '@/ui/kit/icon';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { useTheme } from '@/ui/theme/theme-context';

import type { EntryChoice } from './entry-choices';

const HEIGHT = 72;

interface EntryChoiceButtonProps {
  choice: EntryChoice;
  /**
   * The panel sets this while another panel lies in front of it.
   */
  locked?: boolean;
  onPress: () => void;
}

export function EntryChoiceButton({ choice, locked, onPress }: EntryChoiceButtonProps) {
  const { t } = useTranslation();
  const { colors, radius, space } = useTheme();
  const palette = colors.activity[choice.kind];
  const label = t(choice.label);
  return (
    <ChunkyButton
      accessibilityLabel={label}
      height={HEIGHT}
      radius={radius.lg}
      background={palette.base}
      depthColor={palette.depth}
      locked={locked}
      onPress={onPress}
    >
      <View style={[styles.row, { gap: space.md, paddingVertical: space.sm }]}>
        <IconBubble name={choice.icon} palette={palette} size="lg" onColor />
        <AppText variant="title" color={palette.on} style={styles.label}>
          {label}
        </AppText>
        {!choice.form && <Icon name="chevronRight" color={palette.on} />}
      </View>
    </ChunkyButton>
  );
}

const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  label: { flex: 1 },
});
