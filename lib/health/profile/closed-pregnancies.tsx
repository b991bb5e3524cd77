/*
 * Lists the archived profiles behind a single row, which shows just their number until it is
 * pressed. The press opens a sheet with a card for each, and from a card the way leads on to the
 * screen for deleting. Nothing is deleted here: the list comes from the diary's data, and only the
 * id is handed on.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { useData } from '@/data/diary/data-context';
import type { Baby } from '@/data/records/baby';
import { calendarText } from '@/data/time/calendar-text';
import { useTranslation } from '@/i18n/i18n';
import { BottomSheet } from '@/ui/form/bottom-sheet';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { Icon } from '@/ui/kit/icon';
import { openScreen } from '@/ui/kit/open-screen';
import { PressRow } from '@/ui/kit/press-row';
import { useTheme } from '@/ui/theme/theme-context';

/** A quiet row, when there are any: the names show only to who asks for them. */
export function ClosedPregnancies() {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  const { archivedBabies: profiles } = useData();
  const [visible, setVisible] = useState(false);
  const title = t('pregnancy.delete.archived');

  // The sheet is closed first. Otherwise `visible` would stay true, and the sheet would still be
  // open on coming back from the other screen.
  function askToDelete(id: string) {
    setVisible(false);
    openScreen({ pathname: '/pregnancy/delete', params: { id } });
  }

  // This has to stand after the hooks, as React needs the same ones called in every render, and
  // the list can become empty or fill up between two of them.
  if (profiles.length === 0) return null;
  // The row's label replaces the texts inside it for a screen reader, so the number is given once
  // more as its value.
  return (
    <>
      <PressRow
        role="button"
        aria-label={title}
        aria-valuetext={String(profiles.length)}
        onPress={() => setVisible(true)}
      >
        <Icon name="heart" size="lg" color={colors.textMuted} />
        <AppText variant="bodyBold" muted style={styles.fill}>
          {title}
        </AppText>
        <AppText variant="bodyBold" muted>
          {profiles.length}
        </AppText>
        <Icon name="chevronRight" color={colors.textMuted} />
      </PressRow>
      <BottomSheet visible={visible} onClose={() => setVisible(false)} label={title}>
        <AppText role="heading" variant="title">
          {title}
        </AppText>
        <ScrollView contentContainerStyle={{ gap: space.md }}>
          <AppText variant="caption" muted>
            {t('pregnancy.delete.archivedHint')}
          </AppText>
          {profiles.map((profile) => (
            <ClosedCard key={profile.id} profile={profile} onDelete={() => askToDelete(profile.id)} />
          ))}
        </ScrollView>
      </BottomSheet>
    </>
  );
}

/**
 * One profile in the sheet. In a read-only diary the button is left out altogether, not just
 * disabled, so the card then only informs.
 */
function ClosedCard({ profile, onDelete }: { profile: Baby; onDelete: () => void }) {
  const { t, language } = useTranslation();
  const { colors, space } = useTheme();
  const { readOnly } = useData();
  // Either the pregnancy or its closing date may be missing; the card then shows the name without
  // a date line.
  const closedAt = profile.pregnancy?.closedAt;
  return (
    <Card style={{ gap: space.md, padding: space.md }}>
      <View style={[styles.row, { gap: space.md }]}>
        <Icon name="heart" color={colors.textMuted} />
        <View style={styles.fill}>
          <AppText variant="bodyBold" oneLine>
            {profile.name}
          </AppText>
          {closedAt && (
            <AppText variant="caption" muted>
              {t('pregnancy.delete.closedOn', { date: calendarText(new Date(closedAt), 'date', language) })}
            </AppText>
          )}
        </View>
      </View>
      {!readOnly && (
        <ChunkyButton variant="destructive" label={t('pregnancy.delete.button')} onPress={onDelete} />
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  fill: { flex: 1 },
});
