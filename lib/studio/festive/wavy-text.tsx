import { Animated, StyleSheet, View } from 'react-native';

import { balanceLines } from '@/i18n/line-breaks';
import { useAppWindow } from '@/platform/screen/use-app-window';
import { AppText, fontSizeOf, type TextVariant } from '@/ui/kit/app-text';
import { useTheme } from '@/ui/theme/theme-context';

import { through } from '../motion/mapped';
import { repeating, useLoop } from '../motion/use-loop';

interface WavyTextProps {
  text: string;
  variant?: TextVariant;
  color?: string;
  /** A rest before every wave. */
  delay?: number;
  maxWidth?: number;
  still?: boolean;
}

/** The width of a letter, generously, as a part of the font size. */
const LETTER_WIDTH = 0.6;
const SHORTEST_LINE = 8;
const WAVE = 1500;
const REST = 1800;

/** A title in lines of similar length, whose letters hop one after the other. It pays no heed to the motion clock. */
export function WavyText({
  text,
  variant = 'display',
  color,
  delay = 0,
  maxWidth,
  still = false,
}: WavyTextProps) {
  const theme = useTheme();
  const screen = useAppWindow();
  const p = useLoop({
    play: (value, round) => repeating(WAVE, { delay: delay + (round && REST) }).play(value, round),
    paused: still,
  });

  const width = maxWidth ?? screen.width - 2 * theme.space.lg;
  const letter = fontSizeOf(theme, variant) * screen.fontScale * LETTER_WIDTH;
  const lines = balanceLines(text, Math.max(SHORTEST_LINE, Math.floor(width / letter))).map((line) =>
    line.split(' '),
  );
  const letters = countLetters(lines.flat());
  const written = (part: string) => (
    <AppText variant={variant} color={color}>
      {part}
    </AppText>
  );

  function hopping(word: string, lettersBefore: number) {
    return [...word].map((character, index) => {
      const peak = 0.1 + (0.8 * (lettersBefore + index)) / letters;
      const translateY = through(p, [peak - 0.08, 0], [peak, -9], [peak + 0.08, 0]);
      return (
        <Animated.View key={index} style={{ transform: [{ translateY }] }}>
          {written(character)}
        </Animated.View>
      );
    });
  }

  return (
    <View accessible role="heading" aria-label={text.replaceAll('\n', ' ')} style={styles.lines}>
      {lines.map((words, row) => (
        <View key={row} style={styles.line}>
          {words.map((word, place) => (
            <View key={place} style={styles.word}>
              {/* In one piece a word keeps its kerning, and an emoji its parts. */}
              {still
                ? written(word)
                : hopping(word, countLetters([...lines.slice(0, row).flat(), ...words.slice(0, place)]))}
            </View>
          ))}
        </View>
      ))}
    </View>
  );
}

function countLetters(words: string[]): number {
  return [...words.join('')].length;
}

const styles = StyleSheet.create({
  lines: { alignItems: 'center' },
  line: { flexDirection: 'row', columnGap: 10 },
  word: { flexDirection: 'row' },
});
