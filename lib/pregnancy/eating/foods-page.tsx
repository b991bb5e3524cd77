/*
 * Shows the pregnancy foods as tiles that can be searched and narrowed to one verdict, with one
 * sheet for choosing that verdict and another for the food that was pressed. The search text and
 * the filter are the page's own state, and the list is worked out from them on each render, so
 * there is no second copy to keep in step. A pressed tile hands its food to useDetailSheet, and
 * the sheet finds its texts by the key of that food.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { SearchBar } from '@/ui/form/search-bar';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { OptionTile } from '@/ui/frame/option-tile';
import { SourceNote } from '@/ui/frame/source-note';
import { AppText } from '@/ui/kit/app-text';
import { useTheme } from '@/ui/theme/theme-context';

import { DetailBlock, DetailSheet, useDetailSheet } from '../tools/detail-sheet';
import { PressCard } from '../tools/press-card';
import { TileRows } from '../tools/tile-rows';
import { FoodDisc, VerdictBadge } from './food-marks';
import { findFoods, type PregnancyFood, type Verdict, VERDICT_LOOKS, VERDICTS } from './pregnancy-foods';

/**
 * A food needs four texts under its key: name, note, why and how.
 */
export function FoodsPage() {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const [search, setSearch] = useState('');
  const [filter, setFilter] = useState<Verdict | 'all'>('all');
  // Apart from the filter itself, so that closing the sheet without choosing leaves the filter as
  // it was.
  const [filtering, setFiltering] = useState(false);
  const { item: opened, open, opening } = useDetailSheet<PregnancyFood>();
  // The filter has to go in with the search: whether a lone "yes" may be shown depends on what the
  // filter leaves.
  const foods = findFoods(search, filter, t);

  // What the tile for all foods and those for the verdicts have in common, spread into each.
  const choice = (value: typeof filter) => ({
    selected: value === filter,
    // One press both chooses and closes, so the sheet needs no button to confirm.
    onPress() {
      setFilter(value);
      setFiltering(false);
    },
  });

  // One verdict at most is chosen at a time, so the search bar is told of 0 or 1 active filters.
  return (
    <ModalScreen title={t('pregnancy.food.title')} help={t('pregnancy.food.help')}>
      <SearchBar
        value={search}
        onChangeText={setSearch}
        placeholder={t('pregnancy.food.search')}
        palette={colors.activity.pregnancy}
        onFilters={() => setFiltering(true)}
        activeFilters={filter === 'all' ? 0 : 1}
      />
      {foods.length > 0 ? (
        <TileRows columns={2}>
          {foods.map((food) => (
            <FoodTile key={food.key} food={food} onPress={() => open(food)} />
          ))}
        </TileRows>
      ) : (
        <AppText muted>{t('pregnancy.food.none')}</AppText>
      )}
      <SourceNote text={t('pregnancy.food.source')} />

      <DetailSheet
        visible={filtering}
        onClose={() => setFiltering(false)}
        title={t('pregnancy.food.filterTitle')}
      >
        <OptionTile icon="food" label={t('pregnancy.food.all')} {...choice('all')} />
        {VERDICTS.map((verdict) => (
          <OptionTile
            key={verdict}
            label={t(`pregnancy.food.verdicts.${verdict}`)}
            {...VERDICT_LOOKS[verdict]}
            {...choice(verdict)}
          />
        ))}
      </DetailSheet>
      {opened && (
        <DetailSheet
          {...opening}
          title={t(`pregnancy.food.items.${opened.key}.name`)}
          picture={<FoodDisc food={opened} large />}
          badge={<VerdictBadge food={opened} large />}
        >
          <AppText variant="bodyBold">{t(`pregnancy.food.items.${opened.key}.note`)}</AppText>
          <DetailBlock
            label={t('pregnancy.food.whyLabel')}
            text={t(`pregnancy.food.items.${opened.key}.why`)}
          />
          <DetailBlock
            label={t('pregnancy.food.howLabel')}
            text={t(`pregnancy.food.items.${opened.key}.how`)}
          />
        </DetailSheet>
      )}
    </ModalScreen>
  );
}

/**
 * The label of the card joins name and verdict, so that it tells both without the colours.
 */
function FoodTile({ food, onPress }: { food: PregnancyFood; onPress: () => void }) {
  const { t } = useTranslation();
  const name = t(`pregnancy.food.items.${food.key}.name`);
  // A long name may fill three lines and shrink to 0.7 of its size before it is cut off.
  return (
    <PressCard
      label={`${name}: ${t(`pregnancy.food.verdicts.${food.verdict}`)}`}
      onPress={onPress}
      style={styles.tile}
    >
      <FoodDisc food={food} />
      <AppText
        variant="bodyBold"
        numberOfLines={3}
        adjustsFontSizeToFit
        minimumFontScale={0.7}
        style={styles.name}
      >
        {name}
      </AppText>
      <VerdictBadge food={food} />
    </PressCard>
  );
}

/**
 * The tile centres its children, which would leave the name only as wide as its text; stretched,
 * it has the whole width to wrap in.
 */
const styles = StyleSheet.create({
  tile: { alignItems: 'center' },
  name: { alignSelf: 'stretch', textAlign: 'center' },
});
