/*
 * Shows the controls for picking from options: segments, selects, switches, chips and tiles. The
 * page holds no value itself; a control that should respond is wrapped in its own `WithValue`,
 * which takes a start value and hands its child a value and an `onChange`, so changing one control
 * leaves the others alone. The toggle tiles, option tiles and the single chip instead get a fixed
 * `selected` and a handler that does nothing, so they keep the state they are drawn in when
 * pressed. The option lists are rebuilt on each render because their labels come from `t`.
 */
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { Chip } from '@/ui/form/chip';
import { ChipChoice } from '@/ui/form/chip-choice';
import { FieldGroup } from '@/ui/form/field-group';
import { ListSelect } from '@/ui/form/list-select';
import { Segmented } from '@/ui/form/segmented';
import { Select } from '@/ui/form/select';
import { SelectRow } from '@/ui/form/select-row';
import { SwitchRow } from '@/ui/form/switch-row';
import { ToggleTile } from '@/ui/form/toggle-tile';
import { OptionTile } from '@/ui/frame/option-tile';
import { useTheme } from '@/ui/theme/theme-context';

import { Samples, WithValue } from './samples';

/**
 * The texts are borrowed from other screens for their length and shape on the page, not their
 * sense: a select labelled with the diaper colour lists birth wishes. Renaming one of those
 * translation keys has to include this page.
 */
export function ChoicesPage() {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  // The `girl` that the first `Segmented` starts from has to match a `value` in this list.
  const sexes = [
    { value: 'girl', label: t('onboarding.girl') },
    { value: 'boy', label: t('onboarding.boy') },
    { value: 'unspecified', label: t('onboarding.unspecified') },
  ];
  // `as const` keeps the four words as literal types, so the template gives four known translation
  // keys and not just any string: `doctor` becomes the value `doctor` with the label
  // `t('health.doctor')`. The values are then narrower than `string`, which is why the `Segmented`
  // that uses them names `<string>` as its type.
  const entries = (['doctor', 'vaccine', 'medicine', 'symptoms'] as const).map((entry) => ({
    value: entry,
    label: t(`health.${entry}`),
  }));
  // Shared by five controls: `Select`, three `ListSelect` and `SelectRow`. Only the first wish has
  // a `hint`, so each of them is given options both with and without one. `natural` and `team` are
  // also start values below and have to be renamed there too.
  const wishes = [
    {
      value: 'natural',
      label: t('pregnancy.birthPlan.q.placenta.options.natural'),
      hint: t('pregnancy.birthPlan.q.cord.options.delayed'),
    },
    { value: 'askFirst', label: t('pregnancy.birthPlan.q.interventions.options.askFirst') },
    { value: 'team', label: t('pregnancy.birthPlan.q.drink.options.teamDecides') },
  ];
  // `start` without a value is JSX for `start={true}`, and the `<boolean>` beside it keeps the
  // type wide enough for the switch to report `false`. The chip choice names `string | undefined`
  // so that having nothing chosen is a valid value as well; its last option leaves out the swatch.
  // The three `ListSelect` samples cover the plain form, the `inline` form and one with an error.
  return (
    <Samples>
      <WithValue start="girl">
        {(value, onChange) => <Segmented options={sexes} value={value} onChange={onChange} />}
      </WithValue>
      <WithValue start="medicine">
        {(value, onChange) => <Segmented<string> options={entries} value={value} onChange={onChange} />}
      </WithValue>
      <View style={[styles.row, { gap: space.sm }]}>
        <ToggleTile
          icon="diaper"
          label={t('diaper.states.wet')}
          selected
          palette={colors.activity.diaper}
          onPress={() => undefined}
        />
        <ToggleTile
          icon="poop"
          label={t('diaper.states.mixed')}
          selected={false}
          palette={colors.activity.diaper}
          onPress={() => undefined}
        />
        <ToggleTile
          icon="dry"
          label={t('diaper.states.dry')}
          selected={false}
          palette={colors.activity.diaper}
          onPress={() => undefined}
        />
      </View>
      <FieldGroup>
        <WithValue start="natural">
          {(value, onChange) => <Select options={wishes} value={value} onChange={onChange} />}
        </WithValue>
        <WithValue start="">
          {(value, onChange) => (
            <ListSelect label={t('feed.formulaBrand')} options={wishes} value={value} onChange={onChange} />
          )}
        </WithValue>
        <WithValue start="team">
          {(value, onChange) => (
            <ListSelect inline label={t('diaper.color')} options={wishes} value={value} onChange={onChange} />
          )}
        </WithValue>
        <WithValue start="natural">
          {(value, onChange) => (
            <ListSelect
              label={t('pregnancy.birthPlan.q.placenta.title')}
              options={wishes}
              value={value}
              onChange={onChange}
              error={t('health.doctorRequired')}
            />
          )}
        </WithValue>
      </FieldGroup>
      <FieldGroup>
        <WithValue start="natural">
          {(value, onChange) => (
            <SelectRow
              icon="palette"
              label={t('pregnancy.birthPlan.q.interventions.title')}
              hint={t('food.style.hintShort')}
              options={wishes}
              value={value}
              onChange={onChange}
            />
          )}
        </WithValue>
        <WithValue<boolean> start>
          {(value, onChange) => (
            <SwitchRow
              icon="bell"
              label={t('reminders.choose.title')}
              hint={t('reminders.discreetHint')}
              value={value}
              onChange={onChange}
            />
          )}
        </WithValue>
        <WithValue start={false}>
          {(value, onChange) => <SwitchRow label={t('diaper.blowout')} value={value} onChange={onChange} />}
        </WithValue>
      </FieldGroup>
      <WithValue<string | undefined> start="green">
        {(value, onChange) => (
          <ChipChoice
            kind="diaper"
            title={t('diaper.color')}
            options={[
              { value: 'green', label: t('diaper.colors.green'), swatch: '#7BA33A' },
              { value: 'yellow', label: t('diaper.colors.yellow'), swatch: '#E9BE3C' },
              { value: 'none', label: t('onboarding.unspecified') },
            ]}
            value={value}
            onChange={onChange}
          />
        )}
      </WithValue>
      <View style={styles.row}>
        <Chip label={t('health.reactions.swelling')} selected onPress={() => undefined} />
      </View>
      <View style={{ gap: space.sm }}>
        <OptionTile
          icon="waters"
          label={t('pregnancy.birthPlan.q.methods.options.shower')}
          hint={t('pregnancy.birthPlan.q.position.options.choose')}
          selected
          multi
          onPress={() => undefined}
        />
        <OptionTile
          icon="music"
          label={t('pregnancy.birthPlan.q.placenta.options.natural')}
          selected
          onPress={() => undefined}
        />
        <OptionTile
          label={t('pregnancy.birthPlan.q.relief.options.decideThen')}
          selected={false}
          onPress={() => undefined}
        />
      </View>
    </Samples>
  );
}

/**
 * The gap is left out here because it comes from the theme, which is known only during render;
 * where one is wanted, it is added next to this style.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap' },
});
