/*
 * Draws one profile as a radio button, with an edit button beside it when it is the chosen one and
 * the diary can be written to. Whether the baby is still expected decides the icon, the colours,
 * the line below the name and the screen that editing opens. Choosing is left to the caller
 * through `onChoose`; which profile is chosen comes from the diary data.
 */
import { StyleSheet, View } from 'react-native';

import { useData } from '@/data/diary/data-context';
import { dueDateOf, gestationalAge, isExpecting } from '@/data/pregnancy/pregnancy-calendar';
import type { Baby } from '@/data/records/baby';
import { formatAge } from '@/data/time/format-time';
import { useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { Icon } from '@/ui/kit/icon';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { IconButton } from '@/ui/kit/icon-button';
import { openScreen } from '@/ui/kit/open-screen';
import { useTheme } from '@/ui/theme/theme-context';

import { useUnshared } from './use-unshared';

interface ProfileCardProps {
  baby: Baby;
  now: Date;
  onChoose: () => void;
}

/** One of the profiles to choose from. The chosen one can be edited. */
export function ProfileCard({ baby, now, onChoose }: ProfileCardProps) {
  const { t } = useTranslation();
  const { colors, minTouch, space } = useTheme();
  const { chosenBaby, readOnly } = useData();
  const unshared = useUnshared(baby);

  // With no baby chosen this compares with undefined, and no card is marked.
  const chosen = baby.id === chosenBaby?.id;
  // The edit route is opened without an id and works on the chosen baby, so a button on another
  // card would edit the wrong one.
  const editable = chosen && !readOnly;
  // Serves both as the flag for an unborn baby and as the pregnancy from which the week is
  // counted.
  const expected = isExpecting(baby.pregnancy) ? baby.pregnancy : null;
  // A baby whose sex isn't given gets the colours of 'boy'.
  const palette = expected ? colors.activity.pregnancy : colors.meaning[baby.sex ?? 'boy'];
  // The current week of pregnancy before the birth, the age after it; both are counted up to
  // `now`.
  const detail = expected
    ? t('pregnancy.home.week', { week: gestationalAge(dueDateOf(expected), now).currentWeek })
    : formatAge(baby.birthDate, now);

  // The edit button is a sibling of the `Pressable`, not inside it, so that editing doesn't also
  // choose. It takes the place of the right padding. The label joins name, detail and the sharing
  // note, and `filter(Boolean)` drops the note when it is null, which would otherwise leave a
  // stray comma.
  return (
    <Card background={chosen ? palette.soft : undefined} style={[styles.row, styles.card]}>
      <Pressable
        role="radio"
        aria-checked={chosen}
        aria-label={[baby.name, detail, unshared].filter(Boolean).join(', ')}
        onPress={onChoose}
        style={({ pressed }) => [
          styles.row,
          styles.fill,
          { gap: space.md, padding: space.md, paddingRight: editable ? 0 : space.md },
          pressed && styles.pressed,
        ]}
      >
        <IconBubble name={expected ? 'pregnancy' : 'baby'} palette={palette} size="lg" onColor={chosen} />
        <View style={styles.fill}>
          <AppText variant="title" color={chosen ? palette.on : undefined} oneLine>
            {baby.name}
          </AppText>
          <AppText variant="caption" muted color={chosen ? palette.onMuted : undefined}>
            {detail}
          </AppText>
          {unshared && (
            <AppText variant="caption" muted color={chosen ? palette.onMuted : undefined}>
              {unshared}
            </AppText>
          )}
        </View>
        {chosen && <Icon name="check" color={palette.on} />}
      </Pressable>
      {editable && (
        <IconButton
          icon="edit"
          iconSize="md"
          label={t('baby.edit')}
          size={minTouch}
          color={palette.on}
          onPress={() => openScreen(expected ? '/pregnancy/setup' : '/baby')}
        />
      )}
    </Card>
  );
}

/**
 * The card has no padding of its own: the `Pressable` carries it, so a press near the edge counts
 * too.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  card: { padding: 0 },
  fill: { flex: 1 },
  pressed: { opacity: 0.7 },
});
