/*
 * The two actions at the foot of the food tab: preparing a meal, which takes the spare width, and
 * adding a food, which is only as wide as its content. Each just opens a screen.
 */
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { Icon } from '@/ui/kit/icon';
import { openScreen } from '@/ui/kit/open-screen';
import { useTheme } from '@/ui/theme/theme-context';

/**
 * The second button draws its own icon and a short text, so `accessibilityLabel` gives screen
 * readers the full wording instead.
 */
export function FoodButtons() {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  const { feed } = colors.activity;
  return (
    <View style={[styles.row, { gap: space.sm }]}>
      <ChunkyButton
        label={t('food.prepareMeal')}
        onPress={() => openScreen('/food/menu')}
        style={styles.wide}
      />
      <ChunkyButton
        background={feed.base}
        depthColor={feed.depth}
        accessibilityLabel={t('food.addFood')}
        onPress={() => openScreen('/food/edit')}
      >
        <Icon name="plus" size="sm" color={feed.on} />
        <AppText variant="tag" color={feed.on}>
          {t('food.addFoodShort')}
        </AppText>
      </ChunkyButton>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  wide: { flex: 1 },
});
