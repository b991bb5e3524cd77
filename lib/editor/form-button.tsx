import { useFieldDim, useFieldLocked } from '@/ui/form/field-lock';
import { useOneAtATime } from '@/ui/frame/use-one-at-a-time';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import type { PaletteName } from '@/ui/theme/theme';
import { useTheme } from '@/ui/theme/theme-context';

interface FormButtonProps {
  /** Whose colours it has; quiet ones without it. */
  kind?: PaletteName;
  label: string;
  /** Awaited when it takes its time. */
  onPress: () => unknown;
}

/** A button inside a form, for what doesn't wait until the form is saved. */
export function FormButton({ kind, label, onPress }: FormButtonProps) {
  const { colors } = useTheme();
  const locked = useFieldLocked();
  const dim = useFieldDim();
  const run = useOneAtATime();

  const palette = kind && colors.activity[kind];
  const look = palette
    ? { background: palette.base, foreground: palette.on, depthColor: palette.depth }
    : ({ variant: 'secondary' } as const);
  return (
    <ChunkyButton {...look} label={label} locked={locked} onPress={() => void run(onPress)} style={dim} />
  );
}
