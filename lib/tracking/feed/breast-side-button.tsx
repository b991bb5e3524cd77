/*
 * Draws the button that starts or pauses the timing of one side. It holds no state of its own:
 * timed picks the icon and the spoken label, while named and narrow decide on the text and the
 * layout. Whether it is locked or dimmed comes from the field-lock hooks, and a press reaches the
 * caller by way of answerOnce.
 */
import { StyleSheet, View } from 'react-native';

import type { BreastSide } from '@/data/entry/entry';
import { useTranslation } from '@/i18n/i18n';
import { answerOnce } from '@/platform/screen/double-press';
import { useFieldDim, useFieldLocked } from '@/ui/form/field-lock';
import { AppText } from '@/ui/kit/app-text';
import { ChunkyButton } from '@/ui/kit/chunky-button';
import { Icon } from '@/ui/kit/icon';
import { useHalf } from '@/ui/kit/use-half';
import { useTheme } from '@/ui/theme/theme-context';

export const SIDE_BUTTON_HEIGHT = 72;
/**
 * With as const the values stay literal keys for t(); without it they would widen to plain
 * strings.
 */
const START_LABELS = { left: 'feed.startLeft', right: 'feed.startRight' } as const;

interface BreastSideButtonProps {
  side: BreastSide;
  /** It is being timed: a press pauses it. */
  timed?: boolean;
  /** Names its side and shares a row with the other, where nothing above it does. */
  named?: boolean;
  /** Has no room for the name beside the icon. */
  narrow?: boolean;
  /** Is the one to begin with. */
  suggested?: boolean;
  onPress: () => void;
}

/** Large enough for a thumb in the dark. */
export function BreastSideButton({
  side,
  timed = false,
  named = false,
  narrow = false,
  suggested = false,
  onPress,
}: BreastSideButtonProps) {
  const { t } = useTranslation();
  const { colors, space } = useTheme();
  const locked = useFieldLocked();
  const dim = useFieldDim();
  const half = useHalf();

  const { base, on, depth } = colors.activity.feed;
  // The timed side and the suggested one share the strong colours, and the icon tells them apart.
  // With neither, no colours are passed and the secondary variant keeps its own.
  const strong = timed || suggested;
  const color = strong ? on : colors.text;
  // The spoken label is needed because an unnamed button shows nothing but an icon. The caption of
  // a suggested one sits within the named texts, so without a name just the colours show it.
  return (
    <ChunkyButton
      variant="secondary"
      {...(strong && { background: base, depthColor: depth, borderColor: base })}
      height={SIDE_BUTTON_HEIGHT}
      locked={locked}
      accessibilityLabel={t(timed ? 'feed.pause' : START_LABELS[side])}
      onPress={() => answerOnce(onPress)}
      style={[named ? half : styles.wide, dim]}
    >
      <View style={narrow ? styles.below : [styles.beside, { gap: space.sm }]}>
        <Icon name={timed ? 'pause' : 'play'} size="lg" color={color} />
        {named && (
          <View style={styles.texts}>
            <AppText variant="bodyBold" color={color} oneLine>
              {t(`feed.${side}`)}
            </AppText>
            {suggested && (
              <AppText variant="caption" color={color} oneLine>
                {t('feed.suggested')}
              </AppText>
            )}
          </View>
        )}
      </View>
    </ChunkyButton>
  );
}

/**
 * Below sets no direction, so the icon stands above the name, as React Native lays out in columns
 * by default. The shrinking lets one-line texts give way within a narrow button.
 */
const styles = StyleSheet.create({
  wide: { alignSelf: 'stretch' },
  beside: { flexShrink: 1, flexDirection: 'row', alignItems: 'center' },
  below: { flexShrink: 1, alignItems: 'center' },
  texts: { flexShrink: 1, maxWidth: '100%' },
});
