/*
 * Draws one checkup of the timeline as a checkbox, with a rail of dot and line at its left that
 * joins it to the next row. It stores nothing: a press calls `onToggle`, and the row changes once
 * a new `item` comes in. Status, highlight and place in the list decide the colours and whether
 * the line goes on.
 */
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { answerOnce } from '@/platform/screen/double-press';
import { Pressable } from '@/platform/screen/pressable';
import { useFieldLocked } from '@/ui/form/field-lock';
import { AppText } from '@/ui/kit/app-text';
import { Icon } from '@/ui/kit/icon';
import { useTheme } from '@/ui/theme/theme-context';

import { checkupStatus, checkupTitle, checkupWeeks } from './checkup-texts';
import type { PregnancyCheckup } from './prenatal-checkups';

const DOT = 16;
/**
 * Both the border of the dot and the line between dots, so that they look like one stroke.
 */
const LINE = 2;

interface CheckupTimelineRowProps {
  item: PregnancyCheckup;
  highlighted: boolean;
  last: boolean;
  onToggle: () => void;
}

export function CheckupTimelineRow({ item, highlighted, last, onToggle }: CheckupTimelineRowProps) {
  const { t, language } = useTranslation();
  const { colors, space } = useTheme();
  // While the form is locked the row can still be read but not ticked.
  const locked = useFieldLocked();
  const done = item.status === 'done';
  const doneColor = colors.meaning.done.on;
  // Looked up by status, so a new status needs its colour here.
  const statusColors = {
    done: doneColor,
    now: colors.primary,
    missed: colors.danger,
    next: colors.textMuted,
    later: colors.textMuted,
  };
  const title = checkupTitle(item, t);
  const detail = t(`pregnancy.checkups.items.${item.key}.detail`);
  // What is done only on advice says so after its status, separated by a dot.
  const status =
    checkupStatus(item, t, language) + (item.conditional ? ` · ${t('pregnancy.checkups.conditional')}` : '');

  // The checkbox has a label of its own, which a screen reader reads in place of the texts inside.
  // The hint therefore repeats the weeks, the detail and the status, and has to change along with
  // them.
  return (
    <View style={[styles.row, { gap: space.md }, done && styles.faded]}>
      <Rail status={item.status} highlighted={highlighted} last={last} />
      <Pressable
        role="checkbox"
        aria-label={title}
        aria-checked={done}
        accessibilityHint={`${checkupWeeks(item, t)}. ${detail} ${status}`}
        disabled={locked}
        onPress={() => answerOnce(onToggle)}
        style={({ pressed }) => [
          styles.row,
          styles.fill,
          { gap: space.sm, paddingBottom: last ? 0 : space.lg },
          pressed && styles.faded,
        ]}
      >
        <View style={styles.fill}>
          <AppText variant="label" muted>
            {checkupWeeks(item, t)}
          </AppText>
          <AppText variant="bodyBold">{done ? `${title} ✓` : title}</AppText>
          <AppText variant="caption" muted>
            {detail}
          </AppText>
          <AppText variant="caption" color={statusColors[item.status]}>
            {status}
          </AppText>
        </View>
        <Icon name={done ? 'check' : 'plus'} size="sm" color={done ? doneColor : colors.textMuted} />
      </Pressable>
    </View>
  );
}

interface RailProps extends Pick<PregnancyCheckup, 'status'> {
  highlighted: boolean;
  last: boolean;
}

/**
 * The last row has no line, as there is no dot below for it to reach.
 */
function Rail({ status, highlighted, last }: RailProps) {
  const { colors } = useTheme();
  const { pregnancy } = colors.activity;
  // Done comes before highlighted, and only these two fill the dot.
  const filled = status === 'done' ? colors.meaning.done.on : highlighted ? pregnancy.on : undefined;
  // A filled dot has a ring of the same colour. An empty one shows by its ring whether the checkup
  // was missed or is simply open.
  const ring = filled ?? (status === 'missed' ? pregnancy.base : colors.border);
  return (
    <View style={styles.rail}>
      <View style={[styles.dot, { borderColor: ring, backgroundColor: filled ?? colors.surface }]} />
      {!last && <View style={[styles.line, { backgroundColor: colors.border }]} />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  fill: { flex: 1 },
  faded: { opacity: 0.6 },
  rail: { width: DOT, alignItems: 'center' },
  dot: { width: DOT, height: DOT, marginTop: 4, borderRadius: DOT / 2, borderWidth: LINE },
  line: { flex: 1, width: LINE },
});
