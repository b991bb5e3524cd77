import { AppText } from '@/ui/kit/app-text';
import { useTheme } from '@/ui/theme/theme-context';

/** What a parent should read before anything else. */
export function HealthWarning({ children }: { children: string }) {
  const { colors } = useTheme();
  return (
    <AppText variant="bodyBold" color={colors.danger} aria-live="polite">
      {children}
    </AppText>
  );
}
