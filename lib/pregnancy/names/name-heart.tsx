/*
 * Draws the heart that likes a name, as a checkbox without state: `liked` comes from the owner,
 * and a press only calls `onPress`. When the data is read-only it is disabled and faded, but still
 * shows whether the name is liked.
 */
import { StyleSheet } from 'react-native';

import { useData } from '@/data/diary/data-context';
import { useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';
import { Icon } from '@/ui/kit/icon';
import { useTheme } from '@/ui/theme/theme-context';

interface NameHeartProps {
  name: string;
  liked: boolean;
  onPress: () => void;
}

export function NameHeart({ name, liked, onPress }: NameHeartProps) {
  const { t } = useTranslation();
  const { colors, minTouch, motion } = useTheme();
  // Read here and not passed in, so the hearts in the rows and in the name sheet lock alike.
  const { readOnly } = useData();
  return (
    <Pressable
      role="checkbox"
      aria-checked={liked}
      aria-label={t('pregnancy.names.like', { name })}
      disabled={readOnly}
      onPress={onPress}
      style={({ pressed }) => [
        styles.heart,
        { width: minTouch, height: minTouch },
        readOnly && styles.locked,
        pressed && { transform: [{ scale: motion.pressScale }] },
      ]}
    >
      <Icon name="heart" filled={liked} color={liked ? colors.danger : colors.textMuted} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  heart: { alignItems: 'center', justifyContent: 'center' },
  locked: { opacity: 0.45 },
});
