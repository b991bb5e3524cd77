import type { ActivityKind } from '@/data/entry';
import { useFieldDim, useFieldLocked } from '@/ui/form/field-lock';
import { useOneAtATime } from '@/ui/frame/use-one-at-a-time';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { useTheme } from '@/ui/theme/theme-context';

interface KindButtonProps {
  /** Whose colours it has. */
  kind: ActivityKind;
  label: string;
  /** Awaited when it takes its time. */
  onPress: () => unknown;
}

/** A button inside a form, for what doesn't wait until the form is saved. */
export function KindButton({ kind, label, onPress }: KindButtonProps) {
  const { base, on, depth } = useTheme().colors.activity[kind];
  const locked = useFieldLocked();
  const dim = useFieldDim();
  const run = useOneAtATime();
  return (
    <ChunkyButton
      label={label}
      background={base}
      foreground={on}
      depthColor={depth}
      locked={locked}
      onPress={() => void run(onPress)}
      style={dim}
    />
  );
}
