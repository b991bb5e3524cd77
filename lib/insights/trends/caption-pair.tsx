import { useWindowDimensions, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';
import { AppText } from '@/ui/kit/app-text';

import { comparisonLine, hintLine } from './trend-texts';
import type { Trends } from './trends';

/** What the figures are averages of, and what the arrows compare with. Two lines, also without arrows. */
export function CaptionPair({ trends }: { trends: Trends }) {
  const { t } = useTranslation();
  const { fontScale } = useWindowDimensions();
  // Who asked for large type gets more lines rather than small type.
  const caption = {
    variant: 'caption',
    muted: true,
    oneLine: fontScale <= 1,
    minimumFontScale: 0.85,
  } as const;
  return (
    <View>
      <AppText {...caption}>{hintLine(trends, t)}</AppText>
      <AppText {...caption}>{comparisonLine(trends, t) ?? '\u00a0'}</AppText>
    </View>
  );
}
