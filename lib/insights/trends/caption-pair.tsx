import { View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';

import { comparisonLine, hintLine } from './trend-texts';
import type { Trends } from './trends';

/** What the figures are averages of, and what the arrows compare with. Two lines, also without arrows. */
export function CaptionPair({ trends }: { trends: Trends }) {
  const { t } = useTranslation();
  return (
    <View>
      <AppText variant="caption" muted>
        {hintLine(trends, t)}
      </AppText>
      <AppText variant="caption" muted>
        {comparisonLine(trends, t) ?? '\u00a0'}
      </AppText>
    </View>
  );
}
