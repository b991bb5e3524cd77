/*
 * Shows the warning signs of pregnancy as one fixed list in a modal, between a calming
 * introduction and the source. The button for the emergency call is the modal's footer, apart from
 * the list. Nothing here depends on the pregnancy or is stored.
 */
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { SourceNote } from '@/ui/frame/source-note';
import { Card } from '@/ui/kit/card';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { RowText } from '@/ui/kit/row-text';
import { useTheme } from '@/ui/theme/theme-context';

import { EmergencyButton } from './call-button';
import { CalmCard } from './calm-card';

/**
 * The rows appear in this order. The key picks the texts, so a new sign needs a title and a detail
 * under its key in the translations; the icon is named apart because it often differs, as 'baby'
 * for movements. Being constant, the keys keep their exact types for the lookup.
 */
const WARNING_SIGNS = [
  { key: 'bleeding', icon: 'bleeding' },
  { key: 'waters', icon: 'waters' },
  { key: 'movements', icon: 'baby' },
  { key: 'pain', icon: 'tummy' },
  { key: 'headache', icon: 'headache' },
  { key: 'fever', icon: 'fever' },
  { key: 'contractions', icon: 'contraction' },
  { key: 'itching', icon: 'itching' },
] as const;

export function AlarmsPage() {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  return (
    <ModalScreen title={t('pregnancy.alarms.title')} footer={<EmergencyButton />}>
      <CalmCard icon="shield" title={t('pregnancy.alarms.summary')} text={t('pregnancy.alarms.intro')} />
      <Card style={{ gap: space.lg }}>
        {WARNING_SIGNS.map(({ key, icon }) => (
          <View key={key} style={[styles.row, { gap: space.md }]}>
            <IconBubble name={icon} palette={colors.activity.pregnancy} />
            <RowText
              title={t(`pregnancy.alarms.items.${key}.title`)}
              hint={t(`pregnancy.alarms.items.${key}.detail`)}
            />
          </View>
        ))}
      </Card>
      <SourceNote text={t('pregnancy.alarms.source')} />
    </ModalScreen>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
});
