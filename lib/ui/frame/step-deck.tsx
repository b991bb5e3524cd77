import { type ReactNode, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { useTranslation } from '@/i18n/i18n';

import { AppText } from '../kit/app-text';
import { IconBubble } from '../kit/icon-bubble';
import type { IconName } from '../kit/icons';
import type { ActivityPalette, PaletteName } from '../theme/theme';
import { useTheme } from '../theme/theme-context';
import { OnBack } from './on-back';
import { StepPager } from './step-pager';
import { useScreenFocused } from './use-screen-focused';

const SEGMENT = { height: 6, gap: 4 };
/** How much wider the current step's segment is. */
const CURRENT_SHARE = 3;
/** The part of the window that a step out of sight may claim: a long one would let a short one scroll away. */
const OUT_OF_SIGHT = 0.65;

export interface StepItem {
  key: string;
  icon: IconName;
  title: string;
  hint?: string;
  content: ReactNode;
}

interface StepDeckProps {
  steps: StepItem[];
  index: number;
  /** The user has swiped to another step, or gone back to it by the phone's or the browser's Back. */
  onIndex: (index: number) => void;
  kind?: PaletteName;
}

/** Questions or pages one after the other, below a bar that shows how far it is. */
export function StepDeck({ steps, index, onIndex, kind = 'pregnancy' }: StepDeckProps) {
  const { colors, space } = useTheme();
  const focused = useScreenFocused();
  const [width, setWidth] = useState(0);
  const palette = colors.activity[kind];
  return (
    <View onLayout={(event) => setWidth(event.nativeEvent.layout.width)} style={{ gap: space.md }}>
      {focused && index > 0 && <OnBack onBack={() => onIndex(index - 1)} />}
      <Progress index={index} steps={steps} palette={palette} />
      {width > 0 && (
        // Steps slide in from the edges of the screen, and their cards cast a shadow on what is below.
        <StepPager
          index={index}
          onIndex={onIndex}
          pageWidth={width + 2 * space.lg}
          style={{ marginHorizontal: -space.lg, marginBottom: -space.xl }}
        >
          {steps.map((step, position) => (
            <Step key={step.key} step={step} palette={palette} current={position === index} />
          ))}
        </StepPager>
      )}
    </View>
  );
}

interface ProgressProps {
  steps: StepItem[];
  index: number;
  palette: ActivityPalette;
}

function Progress({ steps, index, palette }: ProgressProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  return (
    <View
      accessible
      role="progressbar"
      aria-label={t('welcome.progress', { step: index + 1, total: steps.length })}
      aria-valuemin={1}
      aria-valuemax={steps.length}
      aria-valuenow={index + 1}
      style={styles.progress}
    >
      {steps.map(({ key }, position) => (
        <View
          key={key}
          style={[
            styles.segment,
            {
              flex: position === index ? CURRENT_SHARE : 1,
              backgroundColor: position <= index ? palette.base : colors.border,
            },
          ]}
        />
      ))}
    </View>
  );
}

function Step({ step, palette, current }: { step: StepItem; palette: ActivityPalette; current: boolean }) {
  const { space } = useTheme();
  const { height } = useWindowDimensions();
  const maxHeight = current ? undefined : OUT_OF_SIGHT * height;
  return (
    <View
      style={{ maxHeight, gap: space.md, paddingHorizontal: space.lg, paddingBottom: space.sm + space.xl }}
    >
      <View style={[styles.header, { gap: space.md }]}>
        <IconBubble name={step.icon} palette={palette} size="lg" />
        <View style={styles.texts}>
          <AppText role="heading" variant="title">
            {step.title}
          </AppText>
          {step.hint && (
            <AppText variant="caption" muted>
              {step.hint}
            </AppText>
          )}
        </View>
      </View>
      {step.content}
    </View>
  );
}

const styles = StyleSheet.create({
  progress: { flexDirection: 'row', gap: SEGMENT.gap },
  segment: { height: SEGMENT.height, borderRadius: SEGMENT.height / 2 },
  header: { flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1, gap: 2 },
});
