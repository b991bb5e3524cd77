/*
 * Shows one visit of a country's vaccine calendar between two arrows that lead to its neighbours.
 * Nothing is kept here: visitsAround turns the age in months into the visit and the ones beside
 * it, an arrow hands its neighbour to onChange, and the text moves on only when the caller passes
 * the new age back. With no visit chosen the left arrow is absent and the right one leads to the
 * first visit.
 */
import { StyleSheet, View } from 'react-native';

import type { VaccineVisit } from '@/health/calendar/vaccines';
import { type Translate, useTranslation } from '@/i18n/i18n';
import type { Country } from '@/settings/countries';
import { useFieldDim, useFieldLocked } from '@/ui/form/field-lock';
import { AppText } from '@/ui/kit/app-text';
import { IconButton } from '@/ui/kit/icon-button';
import { useTheme } from '@/ui/theme/theme-context';

import { visitsAround } from './vaccine-visits';

interface VaccineVisitStepperProps {
  country: Country;
  /** The age in months at the visit; none when no visit is chosen. */
  visit: number | null;
  onChange: (visit: VaccineVisit) => void;
}

/** Goes through the visits of the country's calendar. */
export function VaccineVisitStepper({ country, visit: months, onChange }: VaccineVisitStepperProps) {
  const { t } = useTranslation();
  const { colors, minTouch, space } = useTheme();
  const { previous, visit, next } = visitsAround(country, months);

  return (
    <View style={{ gap: space.sm }}>
      <AppText variant="bodyBold">{t('health.visitTitle')}</AppText>
      <View style={[styles.row, { gap: space.sm, minHeight: minTouch }]}>
        <Arrow icon="chevronLeft" label={t('health.prevVisit')} to={previous} onPress={onChange} />
        <AppText variant="title" color={colors.activity.health.on} aria-live="polite" style={styles.visit}>
          {visit ? visitText(visit, t) : t('health.noVisit')}
        </AppText>
        <Arrow icon="chevronRight" label={t('health.nextVisit')} to={next} onPress={onChange} />
      </View>
    </View>
  );
}

interface ArrowProps {
  icon: 'chevronLeft' | 'chevronRight';
  label: string;
  /** Without one its place stays free, so that the other arrow doesn't move. */
  to: VaccineVisit | undefined;
  onPress: (visit: VaccineVisit) => void;
}

function Arrow({ icon, label, to, onPress }: ArrowProps) {
  const { colors, minTouch } = useTheme();
  const locked = useFieldLocked();
  const dim = useFieldDim();
  const { soft, on } = colors.activity.health;
  // Stays below the hooks: `to` comes and goes as one steps, and React needs the same hooks in the
  // same order at each render.
  if (!to) return <View style={{ width: minTouch }} />;
  return (
    <IconButton
      icon={icon}
      iconSize="md"
      label={label}
      size={minTouch}
      color={on}
      background={soft}
      disabled={locked}
      onPress={() => onPress(to)}
      style={dim}
    />
  );
}

/**
 * Years are used only from 24 months on, and only when they are whole: 72 becomes 6 years, while
 * 12, 18 and 30 stay months. Birth is caught first, as it would otherwise read as a count of 0.
 */
function visitText({ months }: VaccineVisit, t: Translate): string {
  if (months === 0) return t('health.visitBirth');
  if (months >= 24 && months % 12 === 0) return t('health.visitYears', { count: months / 12 });
  return t('health.visitMonths', { count: months });
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  visit: { flex: 1, textAlign: 'center' },
});
