/*
 * Lets the user describe the stool in a diaper by texture, color and a blowout switch. It keeps no
 * state of its own: the values come in with the diaper, and each control passes only its changed
 * field to onChange, for the owner to merge. Red, black and gray bring a health warning under the
 * color chips.
 */
import { DIAPER_COLORS, DIAPER_TEXTURES } from '@/data/entry/entry';
import { useTranslation } from '@/i18n/i18n';
import { HealthWarning } from '@/tracking/health/health-warning';
import { ChipChoice } from '@/ui/form/chip-choice';
import { FieldGroup } from '@/ui/form/field-group';
import { optionsOf } from '@/ui/form/select-option';
import { SwitchRow } from '@/ui/form/switch-row';

import type { DiaperGroupProps } from './diaper-record';

/**
 * Taken from the diary's own list, so a color added there doesn't compile until SWATCHES has a
 * value for it.
 */
type StoolColor = (typeof DIAPER_COLORS)[number];

/** As they look in a diaper, by day and by night. */
const SWATCHES: Record<StoolColor, string> = {
  black: '#3B2A1E',
  green: '#7BA33A',
  yellow: '#E9BE3C',
  brown: '#7A4A1E',
  red: '#D2402F',
  gray: '#C9C9C9',
};

export function DiaperStool({ diaper, onChange }: DiaperGroupProps) {
  const { t } = useTranslation();
  // A diaper without the field shows the switch as off, and nothing is reported until the user
  // turns it.
  const { texture, color, blowout = false } = diaper;
  return (
    <FieldGroup>
      <ChipChoice
        kind="diaper"
        title={t('diaper.texture')}
        options={optionsOf(DIAPER_TEXTURES, (value) => t(`diaper.textures.${value}`))}
        value={texture}
        onChange={(chosen) => onChange({ texture: chosen })}
      />
      <ChipChoice
        kind="diaper"
        title={t('diaper.color')}
        options={DIAPER_COLORS.map((value) => ({
          value,
          label: t(`diaper.colors.${value}`),
          swatch: SWATCHES[value],
        }))}
        value={color}
        onChange={(chosen) => onChange({ color: chosen })}
      />
      {(color === 'red' || color === 'black' || color === 'gray') && (
        <HealthWarning>{t(`diaper.colorWarn.${color}`)}</HealthWarning>
      )}
      <SwitchRow label={t('diaper.blowout')} value={blowout} onChange={(on) => onChange({ blowout: on })} />
    </FieldGroup>
  );
}
