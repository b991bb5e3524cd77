/*
 * Turns an answer into a `ChoiceCard`: the label becomes its title, and `radio` is the opposite of
 * `multi`, so a card is never both. The other props go through as they are.
 */
import type { IconName } from '../kit/icons';
import type { PaletteName } from '../theme/theme';
import { ChoiceCard } from './choice-card';

interface OptionTileProps {
  label: string;
  hint?: string;
  icon?: IconName;
  kind?: PaletteName;
  selected: boolean;
  /** Several answers can be chosen. */
  multi?: boolean;
  onPress: () => void;
}

/** One answer to a question. */
export function OptionTile({ label, kind = 'pregnancy', multi = false, ...card }: OptionTileProps) {
  return <ChoiceCard {...card} title={label} kind={kind} multi={multi} radio={!multi} />;
}
