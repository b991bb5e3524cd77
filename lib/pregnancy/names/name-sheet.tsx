/*
 * Shows one name in a bottom sheet, with its heart, its countries and its meaning. The parent
 * opens and closes it through `selected`, while the local `name` is what is drawn. Each detail
 * block is left out when its lookup finds nothing.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { DetailBlock } from '@/pregnancy/tools/detail-sheet';
import { BottomSheet } from '@/ui/form/bottom-sheet';
import { AppText } from '@/ui/kit/app-text';

import { NameHeart } from './name-heart';
import { meaningOf } from './name-meaning';
import { countriesLine, meaningText } from './name-texts';
import { findName } from './names-catalog';
import type { Ballot } from './use-name-votes';

interface NameSheetProps {
  /** None closes it. */
  selected: string | null;
  ballot: Ballot;
  onClose: () => void;
}

/** Where a name is used, and what it means. */
export function NameSheet({ selected, ballot, onClose }: NameSheetProps) {
  const { t, language } = useTranslation();
  // Stays while the sheet slides out.
  const [name, setName] = useState('');
  // Set while rendering, so React renders again before the previous name can be painted. Without
  // the comparison with `name` this would repeat without end.
  if (selected !== null && selected !== name) setName(selected);

  // The two lookups differ: `findName` accepts a spelling that folds alike, `meaningOf` only the
  // exact one. A liked "sofía" thus shows the countries of Sofía but no meaning.
  const entry = findName(name);
  const meaning = meaningOf(name);
  return (
    <BottomSheet visible={selected !== null} onClose={onClose} label={name}>
      <View style={styles.head}>
        <AppText role="heading" variant="display" style={styles.name}>
          {name}
        </AppText>
        <NameHeart name={name} liked={ballot.likes(name)} onPress={() => ballot.toggle(name)} />
      </View>
      {entry && <DetailBlock label={t('pregnancy.names.usedIn')} text={countriesLine(entry, t)} />}
      {meaning && (
        <DetailBlock label={t('pregnancy.names.meaningLabel')} text={meaningText(meaning, t, language)} />
      )}
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center' },
  name: { flex: 1 },
});
