import { Dimensions, type TextProps } from 'react-native';

import { FactText } from '@/platform/screen/fact-text';
import { DOT } from '@/platform/screen/facts';
import { Text } from '@/platform/screen/text';

import type { Theme } from '../theme/theme';
import { useTheme } from '../theme/theme-context';

interface TextForm {
  font: keyof Theme['fonts'];
  size: keyof Theme['fontSize'];
  /** Line height as a multiple of the font size. With less than the font's own, a text on one line loses the foot of a "g". */
  line: number;
}

const FORMS = {
  hero: { font: 'displayBold', size: 'hero', line: 1.25 },
  display: { font: 'displayBold', size: 'display', line: 1.25 },
  title: { font: 'display', size: 'title', line: 1.25 },
  bodyBold: { font: 'bodyBold', size: 'body', line: 1.4 },
  label: { font: 'bodyBold', size: 'label', line: 1.35 },
  tag: { font: 'display', size: 'caption', line: 1.2 },
  caption: { font: 'bodyBold', size: 'caption', line: 1.35 },
  body: { font: 'body', size: 'body', line: 1.45 },
} as const satisfies Record<string, TextForm>;

export type TextVariant = keyof typeof FORMS;

export interface AppTextProps extends TextProps {
  variant?: TextVariant;
  /** Secondary text; a `color` of its own comes before it. */
  muted?: boolean;
  color?: string;
  /** Stays on one line, and shrinks where it wouldn't fit. */
  oneLine?: boolean;
  /** Of a heading: 1 names the screen, 2 a part of it. Only browsers tell them apart. */
  'aria-level'?: 1 | 2;
}

/** What an average letter takes of the font size. */
const LETTER = 0.5;

const ONE_LINE = { numberOfLines: 1, adjustsFontSizeToFit: true, minimumFontScale: 0.7 } as const;

/** All text of the app. */
export function AppText({
  variant = 'body',
  muted = false,
  color,
  oneLine = false,
  'aria-level': level = variant === 'display' ? 1 : 2,
  style,
  children,
  ...rest
}: AppTextProps) {
  const theme = useTheme();
  const { font, size } = FORMS[variant];
  const look = {
    fontFamily: theme.fonts[font],
    fontSize: theme.fontSize[size],
    lineHeight: lineHeightOf(theme, variant),
    color: color ?? (muted ? theme.colors.textMuted : theme.colors.text),
  };
  const props: TextProps = {
    textBreakStrategy: 'balanced',
    ...(oneLine && ONE_LINE),
    ...(rest.role === 'heading' && { 'aria-level': level }),
    ...rest,
    style: [look, style],
  };
  if (typeof children !== 'string') return <Text {...props}>{children}</Text>;
  const text = keptTogether(withRoomToBreak(children, look.fontSize));
  return text.includes(DOT) ? <FactText {...props}>{text}</FactText> : <Text {...props}>{text}</Text>;
}

/** In letters that the phone enlarges, a line may be shorter than a date, which then breaks between its words. */
function withRoomToBreak(text: string, fontSize: number): string {
  const { fontScale, width } = Dimensions.get('window');
  if (fontScale <= 1) return text;
  const shortLine = width / 2 / (LETTER * fontSize * fontScale);
  return text.replace(/[^\s·]+(\u00a0[^\s·]+)+/g, (unbroken) =>
    unbroken.length > shortLine ? unbroken.replaceAll('\u00a0', ' ') : unbroken,
  );
}

/** No line ends inside "34–43 °C" or "anti-D". */
function keptTogether(text: string): string {
  return text
    .replaceAll(' · ', DOT)
    .replace(/ (?=°)/g, '\u00a0')
    .replace(/(\d–(?=\d)|[a-z]-(?=[A-Z\d]\b))/g, '$1\u2060');
}

export function lineHeightOf(theme: Theme, variant: TextVariant = 'body'): number {
  const { size, line } = FORMS[variant];
  return theme.fontSize[size] * line;
}

export function fontSizeOf(theme: Theme, variant: TextVariant): number {
  return theme.fontSize[FORMS[variant].size];
}
