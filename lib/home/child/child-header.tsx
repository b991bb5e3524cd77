/*
 * Shows the mascot with the baby's name and age, and gives ways to edit the baby or switch to
 * another. What can be pressed depends on `actions`, on the right to write and on the number of
 * babies.
 */
import { StyleSheet, View } from 'react-native';

import { useData } from '@/data/diary/data-context';
import type { Baby } from '@/data/records/baby';
import { formatAge } from '@/data/time/format-time';
import { useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';
import { HeaderButton, HeaderMascot, ProfileLine, ProfileSwitchButton } from '@/ui/frame/home-header';
import { openScreen } from '@/ui/kit/open-screen';
import { useTheme } from '@/ui/theme/theme-context';

interface ChildHeaderProps {
  baby: Baby;
  now: Date;
  /** Leads to the baby's details and to the other babies. */
  actions: boolean;
}

export function ChildHeader({ baby, now, actions }: ChildHeaderProps) {
  const { t } = useTranslation();
  const { space } = useTheme();
  const { babies, readOnly } = useData();
  // `BabyScreen` passes `actions` as false until the diary is read, so neither the name nor the
  // button opens the form before that.
  const editable = actions && !readOnly;
  // Shared by the name and the edit button, which lead to the same form.
  const edit = () => openScreen('/baby');
  // The edit button is there for a single baby. With two or more it gives way, but pressing the
  // name still edits.
  return (
    <View style={[styles.row, { gap: space.md }]}>
      <HeaderMascot />
      <Pressable
        role="button"
        accessibilityHint={t('baby.edit')}
        disabled={!editable}
        onPress={edit}
        style={({ pressed }) => [styles.row, styles.fill, pressed && styles.pressed]}
      >
        <ProfileLine name={baby.name} detail={formatAge(baby.birthDate, now)} />
      </Pressable>
      {actions && <ProfileSwitchButton />}
      {editable && babies.length < 2 && <HeaderButton icon="edit" label={t('baby.edit')} onPress={edit} />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  fill: { flex: 1 },
  pressed: { opacity: 0.6 },
});
