import { StyleSheet } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { SourceNote } from '@/ui/frame/source-note';

/** At the bottom of the screen, also of one that is half empty. */
export function FoodDisclaimer() {
  const { t } = useTranslation();
  return <SourceNote text={t('food.disclaimer')} style={styles.bottom} />;
}

const styles = StyleSheet.create({
  bottom: { marginTop: 'auto' },
});
