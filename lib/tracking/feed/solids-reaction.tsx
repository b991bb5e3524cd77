/*
 * Draws the reaction part of a solids form: a switch, and once it is on an emergency alert,
 * symptoms, severity and the suspected foods. It holds no draft of its own: values come from
 * `draft`, and each press goes back up through `onChange`. The switch sends `reacted` alone and
 * leaves the details as they are, while the other controls send a whole new `reaction` through
 * `change`.
 */
import { View } from 'react-native';

import { REACTION_SEVERITIES, REACTION_SYMPTOMS } from '@/data/entry/entry';
import { toggleItem } from '@/data/values/with-item';
import { foodName } from '@/food/food-labels';
import { isEmergency, type Reaction } from '@/food/food-stats';
import type { MealFood } from '@/food/meal/solids-data';
import { DangerLine } from '@/food/notice-line';
import { useTranslation } from '@/i18n/i18n';
import { LiveView } from '@/platform/screen/live-view';
import { ChipGroup } from '@/ui/form/chip-group';
import { FieldGroup } from '@/ui/form/field-group';
import { optionsOf } from '@/ui/form/select-option';
import { SwitchRow } from '@/ui/form/switch-row';
import { TitledChoice } from '@/ui/form/titled-choice';
import { useLeadHere } from '@/ui/form/use-lead-here';

import type { SolidsDraft } from './solids-draft';

/** No food has this id. */
const UNKNOWN = '';

interface SolidsReactionProps {
  draft: SolidsDraft;
  foods: readonly MealFood[];
  /**
   * Gets only the fields that differ: `reacted` from the switch, `reaction` together with `untold`
   * from everything else.
   */
  onChange: (fields: Partial<SolidsDraft>) => void;
}

export function SolidsReaction({ draft: { reacted, reaction }, foods, onChange }: SolidsReactionProps) {
  const { t } = useTranslation();
  // Spreads the current reaction first, because `reaction` goes up as one object: without that,
  // choosing a severity would drop the symptoms. Touching any detail also sets `untold` to false,
  // which the switch alone doesn't do.
  const change = (fields: Partial<Reaction>) =>
    onChange({ reaction: { ...reaction, ...fields }, untold: false });
  const emergency = isEmergency(reaction);
  const call = useLeadHere(emergency);
  // A suspected food may have left the meal since it was chosen. With stored ids a and b and a
  // meal of a and c, only a is shown; pressing c then toggles it in [a], so b leaves the draft
  // too. When nothing remains, the chip for unknown is shown as selected, and pressing that chip
  // stores an empty list.
  const suspects = reaction.foods.filter((id) => foods.some((food) => food.id === id));

  return (
    <FieldGroup>
      <SwitchRow
        label={t('food.reaction.had')}
        value={reacted}
        onChange={(on) => onChange({ reacted: on })}
      />
      {reacted && (
        <>
          {emergency && (
            <View ref={call}>
              <LiveView role="alert">
                <DangerLine>{t('food.reaction.emergency')}</DangerLine>
              </LiveView>
            </View>
          )}
          <ChipGroup
            kind="health"
            title={t('food.reaction.symptomsTitle')}
            options={optionsOf(REACTION_SYMPTOMS, (symptom) => t(`food.reaction.symptoms.${symptom}`))}
            selected={reaction.symptoms}
            onPress={(symptom) => change({ symptoms: toggleItem(reaction.symptoms, symptom) })}
          />
          <TitledChoice
            title={t('food.reaction.severityTitle')}
            options={optionsOf(REACTION_SEVERITIES, (severity) => t(`food.reaction.severity.${severity}`))}
            value={reaction.severity}
            onChange={(severity) => change({ severity })}
          />
          {foods.length > 1 && (
            <ChipGroup
              kind="health"
              title={t('food.reaction.which')}
              options={[
                ...foods.map((food) => ({ value: food.id, label: foodName(food, t) })),
                { value: UNKNOWN, label: t('food.reaction.unknown') },
              ]}
              selected={suspects.length > 0 ? suspects : [UNKNOWN]}
              onPress={(id) => change({ foods: id === UNKNOWN ? [] : toggleItem(suspects, id) })}
            />
          )}
        </>
      )}
    </FieldGroup>
  );
}
