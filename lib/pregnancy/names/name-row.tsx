/*
 * Draws one row of a name list: the name and its caption as one button, with the heart beside it.
 * The two are siblings and not nested, so a press on the heart doesn't also select the name. The
 * row looks the name up in the catalogue by itself.
 */
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';
import { AppText } from '@/ui/kit/app-text';
import { useTheme } from '@/ui/theme/theme-context';

import { NameHeart } from './name-heart';
import { nameCaption } from './name-texts';
import { findName } from './names-catalog';

interface NameRowProps {
  name: string;
  /** For a name that the catalogue lacks. */
  caption?: string;
  liked: boolean;
  /**
   * Both handlers receive the name, so a list can give the same function to all its rows.
   */
  onPress: (name: string) => void;
  onHeart: (name: string) => void;
}

export function NameRow({ name, caption, liked, onPress, onHeart }: NameRowProps) {
  const { t } = useTranslation();
  const { minTouch, space } = useTheme();
  // The third argument counts only for a name that `findName` doesn't know; there `caption` wins
  // over the text for custom names. The result is in the button's label too, so that a screen
  // reader gets it with the name.
  const under = nameCaption(name, findName(name), caption ?? t('pregnancy.names.custom'), t);
  return (
    <View style={styles.row}>
      <Pressable
        role="button"
        aria-label={`${name}, ${under}`}
        onPress={() => onPress(name)}
        style={({ pressed }) => [
          styles.texts,
          { minHeight: minTouch, paddingVertical: space.xs },
          pressed && styles.pressed,
        ]}
      >
        <AppText variant="bodyBold" numberOfLines={2}>
          {name}
        </AppText>
        <AppText variant="caption" muted numberOfLines={1}>
          {under}
        </AppText>
      </Pressable>
      <NameHeart name={name} liked={liked} onPress={() => onHeart(name)} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1, justifyContent: 'center' },
  pressed: { opacity: 0.6 },
});
