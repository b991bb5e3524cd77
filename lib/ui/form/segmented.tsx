import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { Pressable } from '@/platform/screen/pressable';

import { AppText } from '../kit/app-text';
import { Icon } from '../kit/icon';
import { useTheme } from '../theme/theme-context';
import { useFieldDim, useFieldLocked } from './field-lock';
import type { Choice } from './select-option';

/** From here on the labels are set smaller. */
const MANY = 4;
/** On a narrow phone so many letters shrink together: each by itself, the labels would differ in size. */
const CROWDED = { letters: 21, width: 400, scale: 0.87 };
/** How much lower a segment is than a button of its own. */
const TRACK_EDGES = 8;

interface SegmentedProps<Value extends string> extends Choice<Value> {
  /** What is chosen here, for screen readers. */
  label?: string;
}

/** A row of segments, one of them chosen. */
export function Segmented<Value extends string>({ label, options, value, onChange }: SegmentedProps<Value>) {
  const { colors, fontSize, minTouch, radius, shadow, space } = useTheme();
  const { fontScale, width } = useWindowDimensions();
  const locked = useFieldLocked();
  const dim = useFieldDim();

  // Who asked for large type gets a second row of segments rather than small type.
  const wraps = fontScale > 1;
  const variant = options.length < MANY ? 'bodyBold' : 'label';
  const letters = options.reduce((sum, option) => sum + option.label.length, 0);
  const crowded = !wraps && width < CROWDED.width && letters >= CROWDED.letters;
  const size = fontSize[variant === 'label' ? 'label' : 'body'] * (crowded ? CROWDED.scale : 1);
  const track = {
    backgroundColor: colors.surfaceMuted,
    borderRadius: radius.md,
    padding: space.xs,
    gap: space.xs,
    flexWrap: wraps ? 'wrap' : 'nowrap',
  } as const;
  const segment = {
    minHeight: minTouch - TRACK_EDGES,
    paddingHorizontal: space.xs,
    borderRadius: Math.max(0, radius.md - space.xs),
  };
  const raised = { backgroundColor: colors.surface, boxShadow: shadow };

  return (
    <View role="tablist" aria-label={label} style={[styles.track, track]}>
      {options.map((option) => {
        const selected = option.value === value;
        return (
          <Pressable
            key={option.value}
            role="tab"
            aria-selected={selected}
            aria-label={option.spoken ?? option.label}
            disabled={locked}
            onPress={() => onChange(option.value)}
            style={[styles.segment, segment, selected ? raised : dim]}
          >
            {option.icon && (
              <Icon name={option.icon} size="sm" color={selected ? colors.text : colors.textMuted} />
            )}
            <AppText
              variant={variant}
              muted={!selected}
              numberOfLines={1}
              adjustsFontSizeToFit
              minimumFontScale={0.75}
              style={[styles.label, { fontSize: size }]}
            >
              {option.label}
            </AppText>
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  track: { flexDirection: 'row' },
  segment: {
    flexDirection: 'row',
    flexGrow: 1,
    flexShrink: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
  },
  label: { flexShrink: 1, paddingHorizontal: 2 },
});
