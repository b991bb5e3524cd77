/*
 * Shows one week of the pregnancy at a time, with buttons in the footer to turn to the next or the
 * one before. The only state is the number of the week; title, trimester, size and sections are
 * worked out from it at each render. After the opening it changes only through `turn`, which keeps
 * it within the table.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { trimesterOf } from '@/data/pregnancy/pregnancy-calendar';
import type { Baby } from '@/data/records/baby';
import { useTranslation } from '@/i18n/i18n';
import { LiveView } from '@/platform/screen/live-view';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { SourceNote } from '@/ui/frame/source-note';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { Icon } from '@/ui/kit/icon';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { useTheme } from '@/ui/theme/theme-context';

import { usePregnancyRole } from '../record/pregnancy-role';
import { FIRST_WEEK, formatSize, LAST_WEEK, openingWeek, weekInfo } from './pregnancy-weeks';
import { WeekSections } from './week-sections';

/** The pregnancy a week at a time. It needs none: without one it begins with the first week. */
export function WeekBrowser({ baby, asked }: { baby: Baby | null; asked?: string }) {
  const { t } = useTranslation();
  const { space } = useTheme();
  const role = usePregnancyRole(baby?.id);
  // Given as a function, so the opening week is worked out on the first render only. A later
  // change of `asked` or of the record doesn't move the reader away from the page.
  const [week, setWeek] = useState(() => openingWeek(asked, baby?.pregnancy, new Date()));
  // The week on show is the one in progress, so one less is the number of full weeks: week 31
  // means 30 completed.
  const trimester = trimesterOf(week - 1);
  // Without a baby, or without a number in its record, the texts are those for one.
  const babies = baby?.pregnancy?.babies ?? 1;
  // Starts from the latest week and not from the rendered one, so two quick presses turn two
  // pages. `weekInfo` holds the ends: 42 + 1 stays 42, and 4 − 1 stays 4.
  const turn = (by: number) => setWeek((shown) => weekInfo(shown + by).week);

  return (
    <ModalScreen
      title={t('pregnancy.weekTitle', { week })}
      help={t('pregnancy.sizeNote')}
      footer={
        <View style={[styles.row, { gap: space.sm }]}>
          <TurnButton
            icon="chevronLeft"
            label={t('pregnancy.prevWeek')}
            disabled={week <= FIRST_WEEK}
            onPress={() => turn(-1)}
          />
          <AppText variant="bodyBold" style={styles.trimester}>
            {t(`pregnancy.trimesters.t${trimester}`)}
          </AppText>
          <TurnButton
            icon="chevronRight"
            label={t('pregnancy.nextWeek')}
            disabled={week >= LAST_WEEK}
            onPress={() => turn(1)}
          />
        </View>
      }
    >
      <SizeCard week={week} several={babies > 1} />
      <WeekSections stack week={week} trimester={trimester} role={role} babies={babies} />
      <SourceNote text={t('pregnancy.source')} />
    </ModalScreen>
  );
}

/**
 * `several` changes only the heading. The size and the figures are the same row of the table for
 * one baby or more.
 */
function SizeCard({ week, several }: { week: number; several: boolean }) {
  const { t, language } = useTranslation();
  const { colors, space } = useTheme();
  const palette = colors.activity.pregnancy;
  // `week` has been through `weekInfo` already, so this is its own row and not a nearest one.
  const row = weekInfo(week);
  return (
    <Card background={palette.base} style={[styles.row, { gap: space.md }]}>
      <IconBubble name={row.icon} palette={palette} size="lg" onColor />
      <LiveView style={styles.fill}>
        <AppText variant="label" color={palette.onMuted}>
          {t(several ? 'pregnancy.home.sizeLabelMany' : 'pregnancy.home.sizeLabel')}
        </AppText>
        <AppText variant="title" color={palette.on}>
          {t(`pregnancy.sizes.${row.size}`)}
        </AppText>
        <AppText variant="caption" color={palette.onMuted}>
          {formatSize(row, t, language)}
        </AppText>
      </LiveView>
    </Card>
  );
}

/**
 * The button shows an icon and no words, so `label` is the name that a screen reader gets for it.
 */
interface TurnButtonProps {
  icon: 'chevronLeft' | 'chevronRight';
  label: string;
  disabled: boolean;
  onPress: () => void;
}

function TurnButton({ icon, label, disabled, onPress }: TurnButtonProps) {
  // The icon is a child with a colour of its own, so it has to be dimmed here when the button is
  // disabled. The width is the least size for a touch with some room added.
  const { colors, minTouch, space } = useTheme();
  return (
    <ChunkyButton
      variant="secondary"
      width={minTouch + space.lg}
      accessibilityLabel={label}
      disabled={disabled}
      onPress={onPress}
    >
      <Icon name={icon} color={disabled ? colors.border : colors.text} />
    </ChunkyButton>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  fill: { flex: 1 },
  trimester: { flex: 1, textAlign: 'center' },
});
