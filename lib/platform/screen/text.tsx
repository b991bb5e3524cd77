import { PixelRatio, Text as PlainText, type TextProps } from 'react-native';

const FONT_LINES = { lineHeight: undefined };

/**
 * From Android 14 on, large sizes grow less than small ones when the user wants larger text. A line height is such a
 * size too: that of a heading would hardly be more than its letters. Text that has grown takes the font's own lines.
 */
export function Text({ style, ...text }: TextProps) {
  const { allowFontScaling = true, maxFontSizeMultiplier } = text;
  const grows = allowFontScaling && maxFontSizeMultiplier !== 1 && PixelRatio.getFontScale() > 1;
  return <PlainText {...text} style={grows ? [style, FONT_LINES] : style} />;
}
