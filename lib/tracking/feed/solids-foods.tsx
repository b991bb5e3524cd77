/*
 * Shows the chosen foods as rows with two thumbs and a button to take the food out, or a hint
 * while nothing is chosen. It keeps no state: votes come in as a map by food id, and each press
 * hands the parent a new map or the id to remove. What is shown therefore changes only once the
 * parent passes new props.
 */
import { StyleSheet, View } from 'react-native';

import { foodName } from '@/food/food-labels';
import type { MealFood } from '@/food/meal/solids-data';
import { useTranslation } from '@/i18n/i18n';
import { answerOnce } from '@/platform/screen/double-press';
import { useFieldLocked } from '@/ui/form/field-lock';
import { AppText } from '@/ui/kit/app-text';
import { EmptyBlock } from '@/ui/kit/empty-block';
import { IconButton } from '@/ui/kit/icon-button';
import { RowText } from '@/ui/kit/row-text';
import { useTheme } from '@/ui/theme/theme-context';

import type { SolidsDraft } from './solids-draft';

const BUTTON = 44;

/**
 * The vote values are the ones stored in the draft, so a thumb can be compared directly with the
 * vote of its food. A food without a vote matches neither.
 */
const THUMBS = [
  { vote: 1, icon: 'thumbUp', label: 'food.rate.liked' },
  { vote: -1, icon: 'thumbDown', label: 'food.rate.disliked' },
] as const;

interface SolidsFoodsProps {
  foods: readonly MealFood[];
  votes: SolidsDraft['votes'];
  /**
   * Gets the whole map, with the votes of the other foods included, and not just the one that
   * changed.
   */
  onVotes: (votes: SolidsDraft['votes']) => void;
  onRemove: (id: string) => void;
}

/** The foods of the meal, each with how it was liked. */
export function SolidsFoods({ foods, votes, onVotes, onRemove }: SolidsFoodsProps) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  // While the field is locked, the thumbs and the remove button are disabled together.
  const locked = useFieldLocked();
  const { feed } = colors.activity;

  if (foods.length === 0) {
    return (
      <EmptyBlock icon="meal" kind="feed" title={t('food.menu.pick')} message={t('food.menu.pickHint')} />
    );
  }
  return (
    <View style={{ gap: space.sm }}>
      <AppText variant="label" muted>
        {t('food.menu.selected', { count: foods.length })}
      </AppText>
      {foods.map((food) => {
        // The name goes into the label of each button too, since the icons alone would not tell
        // which food a button belongs to.
        const name = foodName(food, t);
        return (
          <View key={food.id} style={[styles.row, { gap: space.xs }]}>
            <RowText title={name} />
            {THUMBS.map(({ vote, icon, label }) => {
              // Pressing the thumb that stands sets the vote to undefined, which takes it back;
              // pressing the other one replaces it, say 1 by -1. The key stays in the map, and
              // solidsRecord skips it because it has no value.
              const stands = votes[food.id] === vote;
              return (
                <IconButton
                  key={vote}
                  icon={icon}
                  label={`${name}: ${t(label)}`}
                  aria-selected={stands}
                  size={BUTTON}
                  color={stands ? feed.on : undefined}
                  background={stands ? feed.base : colors.surfaceMuted}
                  disabled={locked}
                  onPress={() =>
                    answerOnce(() => onVotes({ ...votes, [food.id]: stands ? undefined : vote }))
                  }
                />
              );
            })}
            <IconButton
              icon="close"
              label={`${t('common.delete')} ${name}`}
              size={BUTTON}
              disabled={locked}
              onPress={() => onRemove(food.id)}
            />
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
});
