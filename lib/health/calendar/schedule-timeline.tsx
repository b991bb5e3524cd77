import { StyleSheet, View } from 'react-native';

import { useData } from '@/data/diary/data-context';
import { checkupAge, scheduleTitle } from '@/data/entry/schedule-title';
import { asHeading } from '@/data/time/calendar-text';
import { type Translate, useTranslation } from '@/i18n/i18n';
import { Pressable } from '@/platform/screen/pressable';
import { AppText, lineHeightOf } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { Icon } from '@/ui/kit/icon';
import { useTheme } from '@/ui/theme/theme-context';

import type { ScheduleItem } from './schedule';
import { statusText, vaccineNames } from './status-text';
import { type AgeGroup, groupByAge } from './timeline';

const MARKER = 16;
const STROKE = 2;

interface ScheduleTimelineProps {
  schedule: readonly ScheduleItem[];
  next: ScheduleItem | undefined;
  onPress: (item: ScheduleItem) => void;
}

/** The health calendar, age by age. */
export function ScheduleTimeline({ schedule, next, onPress }: ScheduleTimelineProps) {
  const groups = groupByAge(schedule);
  return (
    <Card>
      {groups.map((group, index) => (
        <Age
          key={group.months}
          group={group}
          isNext={group.months === next?.months}
          isLast={index === groups.length - 1}
          onPress={onPress}
        />
      ))}
    </Card>
  );
}

interface AgeProps extends Pick<ScheduleTimelineProps, 'onPress'> {
  group: AgeGroup;
  isNext: boolean;
  isLast: boolean;
}

function Age({ group: { months, items }, isNext, isLast, onPress }: AgeProps) {
  const { t, language } = useTranslation();
  const theme = useTheme();
  const { colors, space } = theme;
  const done = items.every(({ status }) => status === 'done');
  const late = items.some(({ status }) => status === 'overdue');
  const ahead = isNext ? colors.activity.health.on : colors.border;
  const color = done ? colors.meaning.done.on : late ? colors.danger : ahead;
  const marker = {
    marginVertical: (lineHeightOf(theme, 'bodyBold') - MARKER) / 2,
    borderColor: color,
    backgroundColor: done || isNext ? color : colors.surface,
  };

  return (
    <View style={[styles.age, { gap: space.md }, done && styles.past]}>
      <View style={styles.rail}>
        <View style={[styles.marker, marker]} />
        {!isLast && <View style={[styles.line, { backgroundColor: colors.border }]} />}
      </View>
      <View style={[styles.fill, !isLast && { paddingBottom: space.md }]}>
        <AppText role="heading" variant="bodyBold" color={late ? colors.danger : undefined}>
          {asHeading(checkupAge(months, t), language) + (done ? ' ✓' : '')}
        </AppText>
        {items.map((item) => (
          <Visit key={item.key} item={item} onPress={() => onPress(item)} />
        ))}
      </View>
    </View>
  );
}

function Visit({ item, onPress }: { item: ScheduleItem; onPress: () => void }) {
  const { t, language } = useTranslation();
  const { colors, minTouch, space } = useTheme();
  const { readOnly } = useData();
  const title = scheduleTitle(item, t);
  const name = visitName(item, t);
  const done = item.status === 'done';
  const status = statusText(item, t, language);
  const color = {
    done: colors.meaning.done.on,
    overdue: colors.danger,
    soon: colors.primary,
    later: colors.textMuted,
  }[item.status];
  const look = { minHeight: minTouch, gap: space.md, paddingVertical: space.xs };

  return (
    <Pressable
      role="checkbox"
      aria-checked={done}
      aria-label={title}
      accessibilityHint={item.vaccines && name !== title ? `${name}. ${status}` : status}
      disabled={readOnly}
      onPress={onPress}
      style={({ pressed }) => [styles.visit, look, pressed && styles.pressed]}
    >
      <View style={styles.fill}>
        <AppText>{name}</AppText>
        <AppText variant="caption" color={color}>
          {status}
        </AppText>
      </View>
      {done && <Icon name="check" color={color} />}
      {!done && !readOnly && <Icon name="plus" color={colors.textMuted} />}
    </Pressable>
  );
}

/** Without the age, which stands above it. */
function visitName(item: ScheduleItem, t: Translate): string {
  if (item.kind === 'checkup') return t('checkups.checkupShort');
  if (!item.vaccines || item.season !== undefined) return scheduleTitle(item, t);
  return vaccineNames(item.vaccines, t);
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  age: { flexDirection: 'row' },
  past: { opacity: 0.6 },
  rail: { alignItems: 'center' },
  marker: { width: MARKER, height: MARKER, borderRadius: MARKER / 2, borderWidth: STROKE },
  line: { flex: 1, width: STROKE },
  visit: { flexDirection: 'row', alignItems: 'center' },
  pressed: { opacity: 0.6 },
});
