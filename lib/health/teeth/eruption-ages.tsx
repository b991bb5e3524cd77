/*
 * Lists for each type of tooth the months in which it usually comes and how many of that type are
 * in. The ages come from a fixed table, while the counts follow the map passed in.
 */
import { StyleSheet, View } from 'react-native';

import { asHeading } from '@/data/time/calendar-text';
import { useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { RowText } from '@/ui/kit/row-text';
import { Titled } from '@/ui/kit/titled';
import { useTheme } from '@/ui/theme/theme-context';

import { ERUPTION_BY_TYPE, TEETH } from './teeth';

/** When each type of tooth usually comes, and how many of it are in. */
export function EruptionAges({ teethIn }: { teethIn: ReadonlyMap<string, unknown> }) {
  // Only the keys of `teethIn` matter here, and they must be those used in `TEETH`; a key unknown
  // there isn't counted.
  const { t, language } = useTranslation();
  const { colors, space } = useTheme();
  return (
    <Titled title={t('teeth.whenTitle')}>
      <Card style={{ gap: space.md }}>
        {ERUPTION_BY_TYPE.map(({ type, from, to }) => {
          const all = TEETH.filter((tooth) => tooth.type === type);
          const count = all.filter(({ key }) => teethIn.has(key)).length;
          // `accessible` makes the row one element for screen readers, so age and count are read
          // together. The count is highlighted only when the type is complete: of four teeth, 3/4
          // stays muted and 4/4 gets the colour.
          return (
            <View key={type} accessible style={[styles.row, { gap: space.md }]}>
              <RowText
                title={asHeading(t(`teeth.plural.${type}`), language)}
                hint={t('teeth.months', { from, to })}
              />
              <AppText
                variant="title"
                color={count === all.length ? colors.activity.firsts.on : colors.textMuted}
              >
                {`${count}/${all.length}`}
              </AppText>
            </View>
          );
        })}
      </Card>
    </Titled>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
});
