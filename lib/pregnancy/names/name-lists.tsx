/*
 * Renders the liked names and the names that a search finds. Both go through `NameList`, which
 * asks the ballot whether each name is liked, sends a press on the heart to `ballot.toggle` and a
 * press on the row to `onSelect`.
 */
import type { ReactNode } from 'react';

import { useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';
import { Card } from '@/ui/kit/card';
import { useTheme } from '@/ui/theme/theme-context';

import { foldName } from './fold-name';
import type { NameEntry } from './name-filter';
import { NameRow } from './name-row';
import { findName } from './names-catalog';
import type { Ballot } from './use-name-votes';

interface ListProps {
  ballot: Ballot;
  onSelect: (name: string) => void;
}

export function LikedNames(props: ListProps) {
  const { t } = useTranslation();
  return <NameList {...props} names={props.ballot.liked} empty={t('pregnancy.names.noneMine')} />;
}

/** A search also finds the user's own names, and offers to add what nobody has. */
export function FoundNames({
  entries,
  search,
  ...props
}: ListProps & { entries: NameEntry[]; search: string }) {
  const { t } = useTranslation();
  const { liked, add } = props.ballot;
  // Spaces alone fold to nothing, and then there are neither own names nor an offer to add one.
  const query = foldName(search);
  // Liked names that the catalogue has are left to `entries`; taken here too, they could show
  // twice under the same key.
  const own = query ? liked.filter((name) => foldName(name).includes(query) && !findName(name)) : [];
  // Only an equal folded name stops the offer, not a partial match: if the user's "Zuzulina" is
  // found by "zuzu", "zuzu" itself can still be added.
  const isNew = query !== '' && !findName(query) && !own.some((name) => foldName(name) === query);
  return (
    <NameList
      {...props}
      names={[...own, ...entries.map(({ name }) => name)]}
      empty={t('pregnancy.names.none')}
    >
      {isNew && (
        <NameRow
          name={search.trim()}
          caption={t('pregnancy.names.addCustom')}
          liked={false}
          onPress={add}
          onHeart={add}
        />
      )}
    </NameList>
  );
}

interface NameListProps extends ListProps {
  names: readonly string[];
  empty: string;
  /** A row before the others. */
  children?: ReactNode;
}

/**
 * The empty text gives way to a child, so that the offer to add shows even when nothing is found.
 * A child of `false`, which is what `isNew &&` leaves, counts as none. Names are the keys, so they
 * must not repeat.
 */
function NameList({ names, empty, ballot, onSelect, children }: NameListProps) {
  const { space } = useTheme();
  if (names.length === 0 && !children) {
    return (
      <Card>
        <AppText muted>{empty}</AppText>
      </Card>
    );
  }
  return (
    <Card style={{ paddingVertical: space.sm, paddingRight: space.sm }}>
      {children}
      {names.map((name) => (
        <NameRow
          key={name}
          name={name}
          liked={ballot.likes(name)}
          onPress={onSelect}
          onHeart={ballot.toggle}
        />
      ))}
    </Card>
  );
}
