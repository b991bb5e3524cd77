/*
 * Lets parents look through names, like them and see where they agree. Browsing and votes are kept
 * in two hooks: one holds what is looked for and derives the names found, the other reads the
 * votes from the profile and writes changes to it. Changes to the choice, search, letter and
 * filters all go through browse, which also brings the list back to its first page. The same
 * ballot goes to the lists, the matches and the name's sheet, so they agree on what is liked.
 */
import { useState } from 'react';
import { ScrollView, View } from 'react-native';

import { LONGEST_NAME } from '@/data/records/baby';
import { useTranslation } from '@/i18n/i18n';
import { Chip } from '@/ui/form/chip';
import { SearchBar } from '@/ui/form/search-bar';
import { Segmented } from '@/ui/form/segmented';
import type { SelectOption } from '@/ui/form/select-option';
import { ModalScreen } from '@/ui/frame/modal-screen';
import { SourceNote } from '@/ui/frame/source-note';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { useTheme } from '@/ui/theme/theme-context';

import type { PregnancyProfile } from '../record/pregnancy-profile';
import { LETTERS } from './name-filter';
import { NameFilterSheet } from './name-filter-sheet';
import { FoundNames, LikedNames } from './name-lists';
import { NameSheet } from './name-sheet';
import { type Browsing, useBrowsing } from './use-browsing';
import { type Ballot, useNameVotes } from './use-name-votes';

export function NamesPage({ baby }: { baby: PregnancyProfile }) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  const ballot = useNameVotes(baby);
  // The baby's sex only sets where browsing begins: the hook keeps it as initial state, so a later
  // change of the profile doesn't move the user. While the sex is unknown, it begins with girls.
  const { choice, search, searching, letter, filters, found, shown, browse, showMore } = useBrowsing(
    baby.sex ?? 'girl',
  );
  const [filtering, setFiltering] = useState(false);
  const [selected, setSelected] = useState<string | null>(null);

  // All names found, not just those drawn. With 150 found and 60 shown, the button offers 90 more;
  // two presses raise shown to 180, and it goes away. Among the favorites nothing is searched, so
  // the count is 0 and there is no button.
  const count = found.length;
  const liked = ballot.liked.length;
  // The favorites show just a heart and a number, so the words for a screen reader go in spoken.
  const choices: SelectOption<Browsing['choice']>[] = [
    { value: 'girl', label: t('onboarding.girl') },
    { value: 'boy', label: t('onboarding.boy') },
    { value: 'unisex', label: t('pregnancy.names.unisex') },
    { value: 'mine', label: String(liked), icon: 'heart', spoken: t('pregnancy.names.mine', { liked }) },
  ];

  // The filter sheet passes its changes on while it is open, so the count it receives follows them
  // before it is closed. The search bar counts only the filters that hold a truthy value.
  return (
    <ModalScreen title={t('pregnancy.names.title')} help={t('pregnancy.names.help')} writes="inline">
      <Matches ballot={ballot} />
      <View style={{ gap: space.md }}>
        <Segmented options={choices} value={choice} onChange={(next) => browse({ choice: next })} />
        {choice === 'mine' ? (
          <LikedNames ballot={ballot} onSelect={setSelected} />
        ) : (
          <>
            <SearchBar
              value={search}
              onChangeText={(text) => browse({ search: text })}
              placeholder={t('pregnancy.names.search')}
              autoCapitalize="words"
              maxLength={LONGEST_NAME}
              palette={colors.activity.pregnancy}
              activeFilters={Object.values(filters).filter(Boolean).length}
              onFilters={() => setFiltering(true)}
            />
            {!searching && <Letters value={letter} onChange={(next) => browse({ letter: next })} />}
            <AppText variant="caption" muted aria-live="polite">
              {t(searching ? 'pregnancy.names.countSearch' : 'pregnancy.names.countLetter', {
                count,
                letter,
              })}
            </AppText>
            <FoundNames
              entries={found.slice(0, shown)}
              search={search}
              ballot={ballot}
              onSelect={setSelected}
            />
          </>
        )}
        {count > shown && (
          <ChunkyButton
            variant="secondary"
            label={t('pregnancy.names.more', { count: count - shown })}
            onPress={showMore}
          />
        )}
      </View>
      <SourceNote text={t('pregnancy.names.source')} />
      <NameFilterSheet
        visible={filtering}
        filters={filters}
        count={count}
        onChange={(next) => browse({ filters: next })}
        onClose={() => setFiltering(false)}
      />
      <NameSheet selected={selected} ballot={ballot} onClose={() => setSelected(null)} />
    </ModalScreen>
  );
}

/**
 * Without a match the text depends on the others: if they have voted there is just no agreement
 * yet, otherwise the user is asked to invite someone.
 */
function Matches({ ballot: { matched, othersVoted } }: { ballot: Ballot }) {
  const { t } = useTranslation();
  const palette = useTheme().colors.activity.pregnancy;
  if (matched.length === 0) {
    return (
      <AppText variant="caption" muted>
        {t(othersVoted ? 'pregnancy.names.noMatches' : 'pregnancy.names.invite')}
      </AppText>
    );
  }
  return (
    <Card background={palette.base}>
      <AppText variant="label" color={palette.onMuted}>
        {t('pregnancy.names.matches', { count: matched.length })}
      </AppText>
      <AppText variant="title" color={palette.on}>
        {matched.join(' · ')}
      </AppText>
    </Card>
  );
}

function Letters({ value, onChange }: { value: string; onChange: (letter: string) => void }) {
  const { space } = useTheme();
  // The negative margin lets the row scroll to the screen's edges, and the equal padding keeps the
  // first letter in line with the page. A letter takes the first tap even while the keyboard is
  // open, instead of only closing it.
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={{ marginHorizontal: -space.lg }}
      contentContainerStyle={{ gap: space.xs, paddingHorizontal: space.lg }}
    >
      {LETTERS.map((letter) => (
        <Chip key={letter} label={letter} selected={letter === value} onPress={() => onChange(letter)} />
      ))}
    </ScrollView>
  );
}
