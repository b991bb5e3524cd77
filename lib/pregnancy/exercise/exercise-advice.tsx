/*
 * Shows two cards, one with the advice for the given trimester and one with a row that opens the
 * signs to stop at in a bottom sheet. The trimester goes straight into the translation keys, so
 * each value of it needs a text under both `trimesters` and `advice`. Whether the sheet is open is
 * the only state.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import type { Trimester } from '@/data/pregnancy/pregnancy-calendar';
import { useTranslation } from '@/i18n/i18n';
import { BottomSheet } from '@/ui/form/bottom-sheet';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { RowText } from '@/ui/kit/row-text';
import { useTheme } from '@/ui/theme/theme-context';

import { CalmCard } from '../calm/calm-card';
import { OpenRow } from '../tools/open-row';

/** What suits the trimester, and when to stop. */
export function ExerciseAdvice({ trimester }: { trimester: Trimester }) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  // The row sets it and the sheet's onClose clears it; the sheet stays mounted and is told through
  // `visible`.
  const [signsShown, setSignsShown] = useState(false);
  // Shared by the row, the sheet's label and the card in it, so that the three can't drift apart.
  const stopTitle = t('pregnancy.exercise.stopTitle');
  return (
    <>
      <Card style={{ gap: space.sm }}>
        <View style={[styles.row, { gap: space.md }]}>
          <IconBubble name="sparkles" palette={colors.meaning.encouragement} />
          <RowText title={t(`pregnancy.trimesters.t${trimester}`)} />
        </View>
        <AppText variant="caption" muted>
          {t(`pregnancy.exercise.advice.t${trimester}`)}
        </AppText>
      </Card>
      <Card style={{ paddingVertical: space.md }}>
        <OpenRow
          bubble={<IconBubble name="heart" palette={colors.meaning.calm} />}
          title={stopTitle}
          onPress={() => setSignsShown(true)}
        />
      </Card>
      <BottomSheet visible={signsShown} onClose={() => setSignsShown(false)} label={stopTitle}>
        <CalmCard title={stopTitle} text={t('pregnancy.exercise.stopSigns')} />
      </BottomSheet>
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
});
