/*
 * Edits the dose, plan and package photo of one medicine. Dose and plan go up through callbacks on
 * each change and come back as props, while the photo goes straight to the photos object under the
 * medicine's name. The dose also has a local copy, so that the field keeps exactly what was typed.
 * Done and Remove only call the parent, which closes the sheet.
 */
import { useState } from 'react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';

import { MED_INTERVALS, type MedPlan } from '@/health/medicines/medicine-plans';
import { useTranslation } from '@/i18n/i18n';
import { ensurePermission } from '@/platform/notifications/notification-permission';
import { ListSelect } from '@/ui/form/list-select';
import { NotificationsOff } from '@/ui/form/notifications-off';
import { optionsOf } from '@/ui/form/select-option';
import { SwitchRow } from '@/ui/form/switch-row';
import { TextField } from '@/ui/form/text-field';
import { useSavePress } from '@/ui/frame/use-save-press';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { useTheme } from '@/ui/theme/theme-context';

import type { PackagePhotos } from './use-package-photos';

/**
 * The list works with strings, so having no plan needs a value of its own beside "6" or "24". It
 * is turned into undefined before it leaves Plan.
 */
const NO_PLAN = 'none';

interface MedicineDetailsProps {
  /**
   * Also the key under which the photo is found.
   */
  name: string;
  dose: string;
  onDoseChange: (dose: string) => void;
  /**
   * Undefined means that the medicine has no plan, which also hides the reminder switch.
   */
  plan: MedPlan | undefined;
  onPlanChange: (plan: MedPlan | undefined) => void;
  photos: PackagePhotos;
  onDone: () => void;
  onRemove: () => void;
}

/** What the sheet of one medicine holds. */
export function MedicineDetails({
  name,
  dose,
  onDoseChange,
  plan,
  onPlanChange,
  photos,
  onDone,
  onRemove,
}: MedicineDetailsProps) {
  const { t } = useTranslation();
  const { space } = useTheme();
  // The card gives a dose back trimmed, which would swallow the space in "2.5 ml" as it is typed.
  const [typed, setTyped] = useState(dose);
  return (
    <>
      <AppText variant="title">{name}</AppText>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={{ gap: space.md }}>
        <TextField
          label={t('medical.medDose')}
          placeholder={t('medical.medDosePlaceholder')}
          maxLength={80}
          value={typed}
          onChangeText={(text) => {
            // The local text comes first in the field: after "2.5 " the card holds "2.5", and
            // showing that would make the next letter give "2.5m".
            setTyped(text);
            onDoseChange(text);
          }}
        />
        <Plan plan={plan} onPlanChange={onPlanChange} />
        <PackagePhoto name={name} photos={photos} />
      </ScrollView>
      <ChunkyButton label={t('picker.done')} onPress={onDone} />
      <ChunkyButton variant="destructive" label={t('health.removeMedicine')} onPress={onRemove} />
    </>
  );
}

function Plan({ plan, onPlanChange }: Pick<MedicineDetailsProps, 'plan' | 'onPlanChange'>) {
  const { t } = useTranslation();
  // 24 hours read as a day; other intervals put their number into the translated text.
  const labelOf = (hours: string) => {
    if (hours === NO_PLAN) return t('medical.medEveryNone');
    return hours === '24' ? t('medical.medEveryDay') : t('medical.medEveryHours', { count: Number(hours) });
  };
  // Passes the plan on first and does not wait for the permission, so a refusal leaves the plan as
  // chosen. It asks after any change that leaves the reminder on, also one of the hours alone.
  const change = (changed: MedPlan | undefined) => {
    onPlanChange(changed);
    if (changed?.remind) void ensurePermission();
  };
  // A new interval keeps the reminder setting: 6 hours without a reminder become 8 without one.
  // Coming from no plan there is nothing to keep, so choosing 8 gives a plan with the reminder on.
  return (
    <View>
      <ListSelect
        label={t('medical.medEvery')}
        options={optionsOf([NO_PLAN, ...MED_INTERVALS.map(String)], labelOf)}
        value={String(plan?.everyHours ?? NO_PLAN)}
        onChange={(hours) =>
          change(hours === NO_PLAN ? undefined : { everyHours: Number(hours), remind: plan?.remind ?? true })
        }
      />
      {plan && (
        <>
          <SwitchRow
            icon="bell"
            label={t('medical.medRemind')}
            value={plan.remind}
            onChange={(remind) => change({ ...plan, remind })}
          />
          {plan.remind && <NotificationsOff />}
          <AppText variant="caption" muted>
            {t('medical.medEveryHint')}
          </AppText>
        </>
      )}
    </View>
  );
}

/**
 * Whether a uri exists decides both the image and what the button does. With a photo the button
 * removes it, so another one can be picked only after that.
 */
function PackagePhoto({ name, photos }: Pick<MedicineDetailsProps, 'name' | 'photos'>) {
  const { t } = useTranslation();
  const { colors, radius, space } = useTheme();
  const press = useSavePress();
  const uri = photos.uriOf(name);
  return (
    <View style={{ gap: space.sm }}>
      {uri && (
        <Image
          accessible
          aria-label={t('medical.medPhoto')}
          source={{ uri }}
          resizeMode="contain"
          style={[styles.photo, { borderRadius: radius.md, backgroundColor: colors.surfaceMuted }]}
        />
      )}
      <ChunkyButton
        variant="secondary"
        label={t(uri ? 'medical.medPhotoRemove' : 'medical.medPhotoAdd')}
        onPress={() => press(() => (uri ? photos.remove(name) : photos.pick(name)))}
      />
      <AppText variant="caption" muted>
        {t('medical.medPhotoLocal')}
      </AppText>
    </View>
  );
}

/**
 * The frame is half as high as it is wide, 150 for a width of 300. With "contain" the whole
 * package shows, and the muted background fills what is left.
 */
const styles = StyleSheet.create({
  photo: { width: '100%', aspectRatio: 2 },
});
