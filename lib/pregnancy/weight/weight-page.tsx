/*
 * The page for logging today's weight, correcting the weight before and the height, and seeing how
 * the gain compares. The entries are narrowed to weighings once, and that list feeds the alarm,
 * the summary and the rows below, while useWeightForm holds what is typed and stores it. Until the
 * entries are there, only placeholders show and there is no button to save. After the birth, the
 * alarm and the field for today fall away.
 */
import { useTranslation } from '@/i18n/i18n';
import { useSettings } from '@/settings/settings';
import { FieldGroup } from '@/ui/form/field-group';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { SourceNote } from '@/ui/frame/source-note';
import { useSavePress } from '@/ui/frame/use-save-press';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { SkeletonCards } from '@/ui/kit/skeleton-cards';
import { useMinute } from '@/ui/kit/use-minute';

import { NoticeCard } from '../calm/notice-card';
import { ofType, untilBirth, usePregnancyEntries } from '../entries/pregnancy-entries';
import type { PregnancyProfile } from '../record/pregnancy-profile';
import { CheckedAmount } from '../tools/checked-amount';
import { useTopOfPage } from '../tools/use-top-of-page';
import { GainSummary } from './gain-summary';
import { useWeightForm } from './use-weight-form';
import { WeighingList } from './weighing-list';
import { bmiGroupOf, totalGainRange, weightAlarm } from './weight-gain';
import { shownWeight, weightText } from './weight-text';

/** Where the steps begin: nobody wants to count up from nothing. */
const USUAL = { kg: 65, cm: 165 };

export function WeightPage({ baby }: { baby: PregnancyProfile }) {
  const { t } = useTranslation();
  const { weight } = useSettings();
  const press = useSavePress();
  const entries = usePregnancyEntries(baby.id, baby.pregnancy.dueDate);
  const weighings = ofType(untilBirth(entries ?? [], baby.pregnancy), 'weight');
  const weighed = weighings.map(({ data, startedAt }) => ({ kg: data.kg, at: startedAt }));
  // Relies on the weighings being newest first, as do weightAlarm and WeighingList.
  const latest = weighed[0];
  const now = new Date(useMinute());
  const { bornAt, prePregnancyKg } = baby.pregnancy;
  // Goes by the weighings in the list, not by what is being typed, so a number half entered can't
  // set it off.
  const alarm = bornAt ? null : weightAlarm(weighed, prePregnancyKg, now);
  const guide = useTopOfPage(alarm ?? '');
  // The button stays disabled until changed says that there is something to store: a weight for
  // today, or a different weight before or height.
  const { field, changed, submit } = useWeightForm(baby);
  // Whole in the user's own unit: 65 kg is 143.3 pounds and becomes 143.
  const usual = Math.round(shownWeight(USUAL.kg, weight));
  // The latest weighing, else the weight before, else the usual start. The last step needs || and
  // not ??, because an unknown weight has become 0 by then.
  const lately = shownWeight(latest?.kg ?? prePregnancyKg ?? 0, weight) || usual;

  // The range for the whole pregnancy is added only where there is one. Without a BMI group, or
  // for an underweight mother of twins, the general help stands alone.
  function help(): string {
    const group = bmiGroupOf(baby.pregnancy);
    const total = group && totalGainRange(group, baby.pregnancy.babies);
    if (!total) return t('pregnancy.weight.help');
    const [min, max] = total.map((bound) => weightText(bound, weight));
    return `${t('pregnancy.weight.help')}\n\n${t('pregnancy.weight.rangeTotal', { min, max })}`;
  }

  async function save() {
    // A refusal sets state in the form, and the error is on the page only after the next render.
    // Leading there at once would find nothing to lead to, so it waits for a frame.
    if (!(await submit())) requestAnimationFrame(() => void guide.leadToError());
  }

  return (
    <ModalScreen
      title={t('pregnancy.weight.title')}
      help={help()}
      writes="footer"
      guide={guide}
      footer={
        entries && <ChunkyButton label={t('common.save')} disabled={!changed} onPress={() => press(save)} />
      }
    >
      {entries ? (
        <>
          {alarm && <NoticeCard icon="phone" text={t(`pregnancy.weight.alarm.${alarm}`)} />}
          <GainSummary pregnancy={baby.pregnancy} latest={latest} alarmed={alarm !== null} />
          {!bornAt && (
            <FieldGroup>
              <CheckedAmount
                label={t('pregnancy.weight.today')}
                unit={weight.unit}
                step={0.1}
                first={lately}
                {...field('today')}
              />
            </FieldGroup>
          )}
          <FieldGroup>
            <CheckedAmount
              label={t('pregnancy.weight.before')}
              unit={weight.unit}
              step={0.5}
              first={usual}
              {...field('before')}
            />
            <CheckedAmount
              label={t('pregnancy.weight.height')}
              unit="cm"
              step={1}
              first={USUAL.cm}
              {...field('height')}
            />
          </FieldGroup>
          <WeighingList baby={baby} weighings={weighings} />
          <SourceNote text={t('pregnancy.weight.source')} />
        </>
      ) : (
        <SkeletonCards />
      )}
    </ModalScreen>
  );
}
