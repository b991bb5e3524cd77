import { StyleSheet } from 'react-native';

import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { Icon } from '@/ui/kit/icon';
import type { IconName } from '@/ui/kit/icons';
import { useTheme } from '@/ui/theme/theme-context';

/** Whom to turn to because of what was logged, above the form that only takes notes. */
export function NoticeCard({ icon, text }: { icon: IconName; text: string }) {
  const { colors, space } = useTheme();
  return (
    <Card style={[styles.row, { gap: space.md }]}>
      <Icon name={icon} size="lg" color={colors.primary} />
      <AppText style={styles.text}>{text}</AppText>
    </Card>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  text: { flex: 1 },
});
