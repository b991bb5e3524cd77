/*
 * Shows the baby's growth for one measure at a time: the latest value, a chart and a list. The
 * entries are loaded once and turned into points for the chosen measure on each render, so
 * switching tabs needs no new query. Chart and percentile depend on the baby's sex, and a card
 * asks for it when it isn't set.
 */
import { useState } from 'react';

import { useBaby, useData } from '@/data/diary/data-context';
import { exactAgeMonths } from '@/food/baby-age';
import { GrowthChart } from '@/health/growth/growth-chart';
import { growthPoints } from '@/health/growth/growth-points';
import { LatestMeasurement } from '@/health/growth/latest-measurement';
import { MeasurementList } from '@/health/growth/measurement-list';
import type { GrowthMeasure } from '@/health/growth/who-lms';
import { useSinceBirth } from '@/health/use-since-birth';
import { useTranslation } from '@/i18n/i18n';
import { Segmented } from '@/ui/form/segmented';
import { optionsOf } from '@/ui/form/select-option';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { SourceNote } from '@/ui/frame/source-note';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { openScreen } from '@/ui/kit/open-screen';
import { useMinute } from '@/ui/kit/use-minute';
import { useTheme } from '@/ui/theme/theme-context';

/**
 * Sets the order of the tabs. Each name is also the end of a translation key, such as
 * `growth.tab.weight`, so a new measure needs a text of its own.
 */
const MEASURES: readonly GrowthMeasure[] = ['weight', 'length', 'head'];

export default function GrowthScreen() {
  const { t } = useTranslation();
  const { space } = useTheme();
  const baby = useBaby();
  const { readOnly } = useData();
  const minute = useMinute();
  const entries = useSinceBirth(baby, 'growth');
  const [measure, setMeasure] = useState<GrowthMeasure>('weight');
  // The whole screen waits for the entries, so an empty diary isn't mistaken for one that is
  // loading.
  if (!entries) return null;

  // The three parts below share these points. The last one is taken as the latest measurement,
  // which relies on their order; with no points it is undefined and the list is left out.
  const points = growthPoints(baby, entries, measure);
  // Takes the weeks of gestation into account besides the birth date, and moves on with the minute
  // while the screen is open.
  const ageMonths = exactAgeMonths(baby.birthDate, baby.gestationWeeks, new Date(minute));
  // Without a sex the latest value shows without its percentile and the chart is left out, while
  // the measurements stay listed. The card that asks for it leads to an edit screen, so a
  // read-only diary doesn't show it.
  return (
    <ModalScreen
      title={t('growth.title')}
      footer={
        !readOnly && <ChunkyButton label={t('growth.add')} onPress={() => openScreen('/entry/growth')} />
      }
    >
      <Segmented
        label={t('growth.title')}
        options={optionsOf(MEASURES, (name) => t(`growth.tab.${name}`))}
        value={measure}
        onChange={setMeasure}
      />
      {!baby.sex && !readOnly && (
        <Card style={{ gap: space.md }}>
          <AppText>{t('growth.needSex')}</AppText>
          <ChunkyButton variant="secondary" label={t('baby.edit')} onPress={() => openScreen('/baby')} />
        </Card>
      )}
      <LatestMeasurement measure={measure} point={points.at(-1)} withPercentile={baby.sex !== null} />
      {baby.sex && <GrowthChart sex={baby.sex} measure={measure} points={points} ageMonths={ageMonths} />}
      {points.length > 0 && <MeasurementList measure={measure} points={points} />}
      <SourceNote text={t('growth.source')} />
    </ModalScreen>
  );
}
