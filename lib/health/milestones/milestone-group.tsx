/*
 * Shows the milestones of one age as a card that folds. The header tells how many of them are in
 * `reached`, and when the card is open, the rows follow under the headings of their areas. What
 * has been reached comes from the caller; the only state kept here is whether the user has turned
 * the fold. Logging is left to each row, which gets its own entry out of the map.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import type { Entry } from '@/data/entry/entry';
import { useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { Icon } from '@/ui/kit/icon';
import { useTheme } from '@/ui/theme/theme-context';

import { MilestoneRow } from './milestone-row';
import { MILESTONE_AREAS, MILESTONES } from './milestones';

interface MilestoneGroupProps {
  babyId: string;
  months: number;
  current: boolean;
  /** Until the user says otherwise. */
  openByDefault: boolean;
  reached: ReadonlyMap<string, Entry<'firsts'>>;
}

/** The milestones of one age. */
export function MilestoneGroup({ babyId, months, current, openByDefault, reached }: MilestoneGroupProps) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  const [flipped, setFlipped] = useState(false);

  // The state says whether the default was turned round, not whether the card is open. With
  // `openByDefault` true, one press gives true !== true, which is closed, and a second press opens
  // it again. An untouched card so follows its default when that changes.
  const open = openByDefault !== flipped;
  // The age is matched exactly, so `months` has to be one that the list has; 7, say, would leave
  // the card with no rows and a total of 0.
  const milestones = MILESTONES.filter((milestone) => milestone.months === months);
  const done = milestones.filter(({ key }) => reached.has(key)).length;
  // Full years are told in years: 24 becomes 2 years, while 18 stays 18 months.
  const age =
    months % 12 === 0 ? t('time.ageYears', { count: months / 12 }) : t('time.ageMonths', { count: months });

  return (
    <Card style={{ paddingVertical: 0 }}>
      <Pressable
        role="button"
        aria-expanded={open}
        onPress={() => setFlipped(!flipped)}
        style={({ pressed }) => [styles.header, { paddingVertical: space.md }, pressed && styles.pressed]}
      >
        <View style={styles.texts}>
          <AppText variant="title">{current ? `${age} · ${t('milestones.current')}` : age}</AppText>
          <AppText variant="caption" muted>
            {t('milestones.progress', { done, total: milestones.length })}
          </AppText>
        </View>
        <Icon name={open ? 'chevronUp' : 'chevronDown'} color={colors.textMuted} />
      </Pressable>
      {open &&
        MILESTONE_AREAS.map((area) => (
          <View key={area} style={{ paddingBottom: space.md }}>
            <AppText role="heading" variant="label" muted>
              {t(`milestones.areas.${area}`)}
            </AppText>
            {milestones
              .filter((milestone) => milestone.area === area)
              .map(({ key }) => (
                <MilestoneRow key={key} babyId={babyId} milestone={key} entry={reached.get(key)} />
              ))}
          </View>
        ))}
    </Card>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center' },
  pressed: { opacity: 0.6 },
  texts: { flex: 1 },
});
