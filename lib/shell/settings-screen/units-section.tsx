/*
 * Renders a row for each of volume, weight and length, with the units side by side to choose from.
 * UnitsSection connects each row to its setting and setter; UnitRow does the layout and translates
 * the unit names. The chosen unit lives in the settings store, and nothing here converts a
 * measurement.
 */
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { useSettings } from '@/settings/settings';
import {
  LENGTH_UNITS,
  type LengthUnit,
  VOLUME_UNITS,
  type VolumeUnit,
  WEIGHT_UNITS,
  type WeightUnit,
} from '@/settings/units';
import { Segmented } from '@/ui/form/segmented';
import { optionsOf } from '@/ui/form/select-option';
import { AppText } from '@/ui/kit/app-text';
import { Icon } from '@/ui/kit/icon';
import type { IconName } from '@/ui/kit/icons';
import { useTheme } from '@/ui/theme/theme-context';

import { Section } from './section';

export function UnitsSection() {
  const { t } = useTranslation();
  const settings = useSettings();
  return (
    <Section title={t('units.title')}>
      <UnitRow
        icon="feed"
        label={t('units.volumeShort')}
        units={VOLUME_UNITS}
        value={settings.volumeUnit}
        onChange={settings.setVolumeUnit}
      />
      <UnitRow
        icon="weight"
        label={t('units.weight')}
        units={WEIGHT_UNITS}
        value={settings.weightUnit}
        onChange={settings.setWeightUnit}
      />
      <UnitRow
        icon="growth"
        label={t('units.lengthShort')}
        units={LENGTH_UNITS}
        value={settings.lengthUnit}
        onChange={settings.setLengthUnit}
      />
    </Section>
  );
}

/**
 * The type parameter ties list, value and setter together, so a weight row can't be given the
 * setter for lengths.
 */
interface UnitRowProps<Unit> {
  icon: IconName;
  label: string;
  units: readonly Unit[];
  value: Unit;
  onChange: (unit: Unit) => void;
}

/**
 * `choice` holds value and onChange and is spread onto Segmented. A prop added to UnitRowProps but
 * not picked out here would end up there too.
 */
function UnitRow<Unit extends VolumeUnit | WeightUnit | LengthUnit>({
  icon,
  label,
  units,
  ...choice
}: UnitRowProps<Unit>) {
  const { t } = useTranslation();
  // `minTouch` is a minimum height, not a fixed one, so a row can still grow with its content.
  const { colors, minTouch, space } = useTheme();
  return (
    <View style={[styles.row, { minHeight: minTouch, gap: space.md, paddingVertical: space.xs }]}>
      <Icon name={icon} size="lg" color={colors.primary} />
      <AppText variant="bodyBold" oneLine style={styles.label}>
        {label}
      </AppText>
      <View style={styles.units}>
        <Segmented label={label} options={optionsOf(units, (unit) => t(`units.short.${unit}`))} {...choice} />
      </View>
    </View>
  );
}

/**
 * Label and units share equally what the icon and the gaps leave over, so the controls line up
 * from row to row whatever the length of the label.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  label: { flex: 1 },
  units: { flex: 1 },
});
