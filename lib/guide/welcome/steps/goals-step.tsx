/*
 * Lets the parent pick any number of goals from a grid of tiles. Each tile is a checkbox whose
 * state is read from the answers, and a press stores a new list with that goal added or taken out.
 * The list may end up empty, which the main button accepts.
 */
import { StyleSheet } from 'react-native';

import { withItem } from '@/data/values/with-item';
import { useTranslation } from '@/i18n/i18n';
import { answerOnce } from '@/platform/screen/double-press';
import { Pressable } from '@/platform/screen/pressable';
import { shownName } from '@/platform/screen/shown-name';
import { CheckBadge } from '@/ui/frame/check-badge';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { WrapRow } from '@/ui/kit/wrap-row';
import { useTheme } from '@/ui/theme/theme-context';

import type { Welcome } from '../use-welcome';
import { type Goal, WELCOME_GOALS } from '../welcome-rules';
import type { Look } from './look';
import { Question } from './question';

/**
 * A Record over Goal, so a goal added to the type won't compile until it has a look here. The kind
 * only lends colours and needn't match the icon: food has the colours of growth.
 */
const GOAL_LOOKS: Record<Goal, Look> = {
  sleep: { icon: 'sleep', kind: 'sleep' },
  feed: { icon: 'feed', kind: 'feed' },
  diaper: { icon: 'diaper', kind: 'diaper' },
  food: { icon: 'food', kind: 'growth' },
  growth: { icon: 'growth', kind: 'health' },
  family: { icon: 'account', kind: 'pump' },
};

/**
 * `goals` is a readonly list, so a press asks withItem for another one instead of changing it:
 * with sleep and feed chosen, pressing feed passes false and leaves sleep.
 */
export function GoalsStep({ answers: { goals }, answer }: Welcome) {
  const { t } = useTranslation();
  return (
    <Question
      eyebrow={t('welcome.goals.eyebrow')}
      title={t('welcome.goals.title')}
      hint={t('welcome.goals.hint')}
    >
      <WrapRow>
        {WELCOME_GOALS.map((goal) => (
          <GoalTile
            key={goal}
            title={t(`welcome.goals.${goal}.title`)}
            hint={t(`welcome.goals.${goal}.hint`)}
            {...GOAL_LOOKS[goal]}
            selected={goals.includes(goal)}
            onPress={() => answer({ goals: withItem(goals, goal, !goals.includes(goal)) })}
          />
        ))}
      </WrapRow>
    </Question>
  );
}

interface GoalTileProps extends Look {
  title: string;
  /** For screen readers only. */
  hint: string;
  /**
   * Shown in three ways that must agree: the checked state for screen readers, the border and the
   * badge.
   */
  selected: boolean;
  onPress: () => void;
}

/**
 * The hint isn't drawn on the tile; it goes only into shownName, beside the title.
 */
function GoalTile({ title, hint, icon, kind, selected, onPress }: GoalTileProps) {
  const { colors, space } = useTheme();
  // The border is 2 wide in either state and merely changes colour, so a tile doesn't shift when
  // it is chosen.
  const borderColor = selected ? colors.meaning.chosen.depth : 'transparent';
  return (
    <Pressable
      role="checkbox"
      aria-checked={selected}
      {...shownName(title, hint)}
      onPress={() => answerOnce(onPress)}
      style={({ pressed }) => [styles.tile, pressed && styles.pressed]}
    >
      <Card style={[styles.card, { gap: space.sm, padding: space.md, borderColor }]}>
        <IconBubble name={icon} palette={colors.activity[kind]} />
        <AppText variant="bodyBold" oneLine style={styles.title}>
          {title}
        </AppText>
        {selected && <CheckBadge corner />}
      </Card>
    </Pressable>
  );
}

/**
 * Two tiles of 47% take 94% of a row and leave 6% for the gap; flexGrow then shares out what is
 * left.
 */
const styles = StyleSheet.create({
  tile: { width: '47%', flexGrow: 1 },
  card: { alignItems: 'center', borderWidth: 2 },
  title: { alignSelf: 'stretch', textAlign: 'center' },
  pressed: { opacity: 0.8 },
});
