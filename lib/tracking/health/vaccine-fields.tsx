/*
 * Records which vaccines were given, at which visit of the country's calendar, and whether the
 * child reacted. The visit decides which vaccines are listed first, and a sheet offers all those
 * of the country. Choices are held by the parent; only the open sheet and the yes-or-no answer are
 * kept here.
 */
import { useState } from 'react';
import { ScrollView } from 'react-native';

import { useKeptState } from '@/editor/camera-trip';
import { VACCINES, type VaccineVisit } from '@/health/calendar/vaccines';
import { VACCINE_REACTIONS } from '@/health/health-codes';
import { useTranslation } from '@/i18n/i18n';
import type { Country } from '@/settings/countries';
import { BottomSheet } from '@/ui/form/bottom-sheet';
import { FieldGroup } from '@/ui/form/field-group';
import { Segmented } from '@/ui/form/segmented';
import { AppText } from '@/ui/kit/app-text';

import { allChoices, type Choices, NOTHING_CHOSEN } from './health-choices';
import { HealthPicker } from './health-picker';
import { VaccineVisitStepper } from './vaccine-visit-stepper';
import { visitsAround } from './vaccine-visits';

interface VaccineFieldsProps {
  country: Country;
  /** The age in months at a visit of the country's calendar; none when no visit is chosen. */
  visit: number | null;
  onVisit: (visit: VaccineVisit) => void;
  vaccines: Choices;
  onVaccines: (vaccines: Choices) => void;
  reactions: Choices;
  onReactions: (reactions: Choices) => void;
}

/** What was given, mostly at a visit of the calendar, and how the child took it. */
export function VaccineFields({
  country,
  visit,
  onVisit,
  vaccines,
  onVaccines,
  reactions,
  onReactions,
}: VaccineFieldsProps) {
  const { t } = useTranslation();
  const [adding, setAdding] = useState(false);
  // Kept apart from the reactions, because "yes" may be answered before any is picked. It begins
  // as "yes" when the entry already has some.
  const [hadReaction, setHadReaction] = useKeptState('hadReaction', () => allChoices(reactions).length > 0);

  // Shared by the visit's picker and the one in the sheet, so both edit the same choice, and what
  // is chosen in the sheet also appears under the visit.
  const picker = {
    texts: 'health.vaccines',
    value: vaccines,
    onChange: onVaccines,
    addPlaceholder: t('health.otherVaccinesPlaceholder'),
  };

  // "No" also empties the reactions, since they would otherwise be saved while out of sight. Going
  // back to "yes" therefore starts with none.
  function answer(yes: boolean) {
    setHadReaction(yes);
    if (!yes) onReactions(NOTHING_CHOSEN);
  }

  // The first picker has the visit as its key, so a change of visit mounts it anew and it forgets
  // the extra vaccines it kept in sight for the last one. Without a visit its list is empty, and
  // it shows only what was chosen.
  return (
    <FieldGroup>
      <VaccineVisitStepper country={country} visit={visit} onChange={onVisit} />
      <HealthPicker
        key={visit}
        {...picker}
        title={t('health.vaccinesGiven')}
        codes={visitsAround(country, visit).visit?.vaccines ?? []}
        addLabel={t('health.otherVaccine')}
        onAdd={() => setAdding(true)}
      />
      <BottomSheet visible={adding} onClose={() => setAdding(false)} label={t('health.vaccinesTitle')}>
        <ScrollView keyboardShouldPersistTaps="handled">
          <HealthPicker
            {...picker}
            title={t('health.vaccinesTitle')}
            codes={VACCINES[country]}
            addLabel={t('health.addVaccine')}
          />
        </ScrollView>
      </BottomSheet>
      <AppText variant="bodyBold">{t('health.hadReaction')}</AppText>
      <Segmented
        label={t('health.hadReaction')}
        options={[
          { value: 'no', label: t('health.reactionNo') },
          { value: 'yes', label: t('health.reactionYes') },
        ]}
        value={hadReaction ? 'yes' : 'no'}
        onChange={(value) => answer(value === 'yes')}
      />
      {hadReaction && (
        <HealthPicker
          title={t('health.reactionsTitle')}
          texts="health.reactions"
          codes={VACCINE_REACTIONS}
          value={reactions}
          onChange={onReactions}
          addLabel={t('health.addReaction')}
          addPlaceholder={t('health.addReactionPlaceholder')}
        />
      )}
    </FieldGroup>
  );
}
