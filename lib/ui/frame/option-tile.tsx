import type { ActivityKind } from '@/data/entry/entry';

import type { IconName } from '../kit/icons';
import { ChoiceCard } from './choice-card';

interface OptionTileProps {
  label: string;
  hint?: string;
  icon?: IconName;
  kind?: ActivityKind;
  selected: boolean;
  /** Several answers can be chosen. */
  multi?: boolean;
  onPress: () => void;
}

/** One answer to a question. */
export function OptionTile({ label, kind = 'pregnancy', multi = false, ...card }: OptionTileProps) {
  return <ChoiceCard {...card} title={label} kind={kind} multi={multi} radio={!multi} />;
}
