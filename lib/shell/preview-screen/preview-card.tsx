/*
 * Draws a card with a title, a wrapping row of pill buttons and, if given, a hint below. The row
 * is a group named after the title, so that a screen reader can tell what the buttons belong to.
 */
import { StyleSheet } from 'react-native';

import { Pressable } from '@/platform/screen/pressable';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { WrapRow } from '@/ui/kit/wrap-row';
import { useTheme } from '@/ui/theme/theme-context';

/**
 * The label is also the React key, so two buttons of a card can't share one.
 */
interface PreviewButton {
  label: string;
  onPress: () => void;
}

interface PreviewCardProps {
  title: string;
  buttons: readonly PreviewButton[];
  hint?: string;
}

export function PreviewCard({ title, buttons, hint }: PreviewCardProps) {
  const { space } = useTheme();
  return (
    <Card style={{ gap: space.md, paddingHorizontal: space.md }}>
      <AppText role="heading" variant="label" muted>
        {title}
      </AppText>
      <WrapRow role="group" aria-label={title}>
        {buttons.map((button) => (
          <Pill key={button.label} {...button} />
        ))}
      </WrapRow>
      {hint && (
        <AppText variant="caption" muted>
          {hint}
        </AppText>
      )}
    </Card>
  );
}

/**
 * The minimum width matters for labels as short as `1`, which would otherwise make a pill too
 * narrow to hit.
 */
function Pill({ label, onPress }: PreviewButton) {
  const { colors, minTouch, radius, space } = useTheme();
  const look = {
    minWidth: minTouch,
    minHeight: minTouch,
    paddingHorizontal: space.md,
    borderRadius: radius.pill,
    backgroundColor: colors.surfaceMuted,
  };
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [styles.pill, look, pressed && styles.pressed]}
    >
      <AppText variant="bodyBold">{label}</AppText>
    </Pressable>
  );
}

/**
 * The maximum width keeps a long label inside the card.
 */
const styles = StyleSheet.create({
  pill: { maxWidth: '100%', alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.6 },
});
