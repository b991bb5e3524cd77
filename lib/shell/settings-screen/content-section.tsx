/*
 * Renders the settings for solid food, vaccine country and photo storage. Values and setters come
 * from the settings store, so a choice goes there as soon as it is made. The session and the list
 * of babies change no setting; they only decide which rows, hints and warnings show.
 */
import { useTranslation } from '@/i18n/i18n';
import { COUNTRIES } from '@/settings/countries';
import { useSettings } from '@/settings/settings';
import { PHOTO_STORAGES, SOLIDS_STYLES } from '@/settings/settings-fields';
import { useSync } from '@/sync/sync-context';
import { optionsOf } from '@/ui/form/select-option';
import { SelectRow } from '@/ui/form/select-row';
import { AppText } from '@/ui/kit/app-text';
import { useTheme } from '@/ui/theme/theme-context';

import { Section } from './section';
import { useHasBornBaby } from './use-has-born-baby';

export function ContentSection() {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  const settings = useSettings();
  // Without a session the storage row keeps its options, but its hint speaks of the absent account
  // and the warning about 'device' stays hidden. With one, picking 'device' brings up that warning
  // below the row.
  const signedIn = useSync().session !== null;
  // Also true with no babies at all, so the food row goes away only when every baby is still
  // expected.
  const born = useHasBornBaby();

  return (
    <Section title={t('settingsGroups.content')}>
      {born && (
        <SelectRow
          icon="food"
          label={t('food.style.title')}
          hint={t('food.style.hintShort')}
          options={optionsOf(SOLIDS_STYLES, (style) => t(`food.style.short.${style}`))}
          value={settings.solidsStyle}
          onChange={settings.setSolidsStyle}
        />
      )}
      <SelectRow
        icon="syringe"
        label={t('health.country.title')}
        hint={t(`health.country.${settings.vaccineCountry}`)}
        options={optionsOf(COUNTRIES, (country) => t(`health.country.${country}`))}
        value={settings.vaccineCountry}
        onChange={settings.setVaccineCountry}
      />
      <SelectRow
        icon="camera"
        label={t('storage.title')}
        hint={signedIn ? t(`storage.photos.${settings.photoStorage}Short`) : t('storage.noAccountShort')}
        options={optionsOf(PHOTO_STORAGES, (storage) => t(`storage.photos.short.${storage}`))}
        value={settings.photoStorage}
        onChange={settings.setPhotoStorage}
      />
      {signedIn && settings.photoStorage === 'device' && (
        <AppText variant="caption" color={colors.danger} style={{ paddingBottom: space.sm }}>
          {t('storage.photos.deviceHint')}
        </AppText>
      )}
    </Section>
  );
}
