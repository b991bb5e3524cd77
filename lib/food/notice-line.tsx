/*
 * Draws a short text beside an icon, in the colour the caller gives. The danger line is the same
 * row with the warning icon, the theme's danger colour and strong text already chosen.
 */
import { StyleSheet, View } from 'react-native';

import { AppText } from '@/ui/kit/app-text';
import type { IconName } from '@/ui/kit/icons';
import { LineIcon } from '@/ui/kit/line-icon';
import { useTheme } from '@/ui/theme/theme-context';

interface NoticeLineProps {
  icon: IconName;
  color: string;
  /** The text takes the icon's colour too. */
  strong?: boolean;
  children: string;
}

/** Something to know about a food or a meal. */
export function NoticeLine({ icon, color, strong = false, children }: NoticeLineProps) {
  const { space } = useTheme();
  // One variant goes to both the icon and the text, so that a strong line changes the two
  // together.
  const variant = strong ? 'bodyBold' : 'body';
  return (
    <View style={[styles.line, { gap: space.sm }]}>
      <LineIcon name={icon} size="sm" variant={variant} color={color} />
      <AppText variant={variant} color={strong ? color : undefined} style={styles.text}>
        {children}
      </AppText>
    </View>
  );
}

export function DangerLine({ children }: { children: string }) {
  const { colors } = useTheme();
  return (
    <NoticeLine icon="warning" color={colors.danger} strong>
      {children}
    </NoticeLine>
  );
}

/**
 * The text takes the width the icon leaves and may shrink to wrap, while the icon stays at the top
 * of a text of several lines.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'flex-start' },
  text: { flex: 1, minWidth: 0 },
});
