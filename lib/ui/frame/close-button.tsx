/*
 * Draws the cross that ends a modal screen. It calls `closeOnce` rather than `closeSheet`, so that
 * a quick second press doesn't go back one screen too far.
 */
import { useTranslation } from '@/i18n/i18n';

import { ChunkyButton } from '../kit/chunky-button';
import { Icon } from '../kit/icon';
import { useTheme } from '../theme/theme-context';
import { closeOnce } from './close-sheet';

/** Leaves a modal screen, from the end of its title. */
export function CloseButton() {
  const { t } = useTranslation();
  const { colors, minTouch } = useTheme();
  return (
    <ChunkyButton
      accessibilityLabel={t('common.close')}
      width={minTouch}
      height={44}
      background={colors.surface}
      borderColor={colors.border}
      depthColor={colors.border}
      onPress={closeOnce}
    >
      <Icon name="close" color={colors.text} />
    </ChunkyButton>
  );
}
