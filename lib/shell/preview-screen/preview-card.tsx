import { StyleSheet, View } from 'react-native';

import { Chip } from '@/ui/form/chip';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { useTheme } from '@/ui/theme/theme-context';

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
      <View role="group" aria-label={title} style={[styles.buttons, { gap: space.sm }]}>
        {buttons.map(({ label, onPress }) => (
          <Chip key={label} label={label} onPress={onPress} />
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
});
