/*
 * Edits some of the name filters in a bottom sheet that keeps no state of its own. Each change
 * sends a complete new set through `onChange`, and the sheet shows whatever `filters` and `count`
 * it is given next. The button with the count therefore applies nothing: it only closes the sheet.
 */
import { useTranslation } from '@/i18n/i18n';
import { BottomSheet } from '@/ui/form/bottom-sheet';
import { Chip } from '@/ui/form/chip';
import { Select } from '@/ui/form/select';
import { optionsOf } from '@/ui/form/select-option';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { WrapRow } from '@/ui/kit/wrap-row';

import { NAME_COUNTRIES, type NameFilter } from './name-filter';
import { countryName } from './name-texts';

/**
 * Each key is a field of `NameFilter` and also the end of a text key under `pregnancy.names`;
 * their order is that of the chips.
 */
const SWITCHES = ['short', 'bilingual', 'topOnly'] as const;

/**
 * The sex, the letter and the query are left out, so this sheet can't change them.
 */
export type SheetFilters = Pick<NameFilter, 'country' | (typeof SWITCHES)[number]>;

interface NameFilterSheetProps {
  visible: boolean;
  filters: SheetFilters;
  /** Of the names that pass. */
  count: number;
  onChange: (filters: SheetFilters) => void;
  onClose: () => void;
}

/**
 * The select needs a value for "no country", so `undefined` becomes 'all' on the way in and is
 * turned back on the way out. Passed on as it is, 'all' would be looked for among each name's
 * countries and match none.
 */
export function NameFilterSheet({ visible, filters, count, onChange, onClose }: NameFilterSheetProps) {
  const { t } = useTranslation();
  const title = t('pregnancy.names.filters');
  return (
    <BottomSheet visible={visible} onClose={onClose} label={title}>
      <AppText role="heading" variant="title">
        {title}
      </AppText>
      <Select
        label={t('pregnancy.names.usedIn')}
        options={optionsOf(['all', ...NAME_COUNTRIES] as const, (code) =>
          code === 'all' ? t('pregnancy.names.allCountries') : countryName(code, t),
        )}
        value={filters.country ?? 'all'}
        onChange={(code) => onChange({ ...filters, country: code === 'all' ? undefined : code })}
      />
      <WrapRow>
        {SWITCHES.map((key) => (
          <Chip
            key={key}
            label={t(`pregnancy.names.${key}`)}
            selected={Boolean(filters[key])}
            icon={filters[key] ? 'check' : undefined}
            onPress={() => onChange({ ...filters, [key]: !filters[key] })}
          />
        ))}
      </WrapRow>
      <ChunkyButton label={t('pregnancy.names.showCount', { count })} onPress={onClose} />
    </BottomSheet>
  );
}
