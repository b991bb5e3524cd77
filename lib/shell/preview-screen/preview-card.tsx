import { Pressable, StyleSheet, View } from 'react-native';

import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { useTheme } from '@/ui/theme/theme-context';

export interface PreviewButton {
  label: string;
  onPress: () => void;
}

interface PreviewCardProps {
  title: string;
  buttons: readonly PreviewButton[];
  hint?: string;
}

export function PreviewCard({ title, buttons, hint }: PreviewCardProps) {
  const { colors, minTouch, radius, space } = useTheme();
  const pill = {
    minWidth: minTouch,
    minHeight: minTouch,
    paddingHorizontal: space.md,
    paddingVertical: space.xs,
    borderRadius: radius.pill,
    backgroundColor: colors.surfaceMuted,
  };
  return (
    <Card style={{ gap: space.md, paddingHorizontal: space.md }}>
      <AppText role="heading" variant="label" muted>
        {title}
      </AppText>
      <View style={[styles.buttons, { gap: space.sm }]}>
        {buttons.map(({ label, onPress }) => (
          <Pressable
            key={label}
            role="button"
            aria-label={label}
            onPress={onPress}
            style={({ pressed }) => [styles.button, pill, pressed && styles.pressed]}
          >
            <AppText variant="bodyBold" style={styles.label}>
              {label}
            </AppText>
          </Pressable>
        ))}
      </View>
      {hint && (
        <AppText variant="caption" muted>
          {hint}
        </AppText>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', flexWrap: 'wrap' },
  button: { alignItems: 'center', justifyContent: 'center', maxWidth: '100%' },
  pressed: { opacity: 0.6 },
  label: { textAlign: 'center' },
});
