import { PixelRatio, Text as PlainText, type TextProps } from 'react-native';

const FONT_LINES = { lineHeight: undefined };

/**
 * From Android 14 on, large sizes grow less than small ones when the user wants larger text. A line height is such a
 * size too: that of a heading would hardly be more than its letters. Text that has grown takes the font's own lines.
 *
 * Nor does React Native's text know `aria-live`: only by the property's Android name is a change read out.
 */
export function Text({ style, ...text }: TextProps) {
  const { allowFontScaling = true, maxFontSizeMultiplier, role, 'aria-live': live } = text;
  const grows = allowFontScaling && maxFontSizeMultiplier !== 1 && PixelRatio.getFontScale() > 1;
  return (
    <PlainText
      accessibilityLiveRegion={role === 'alert' ? 'assertive' : live === 'off' ? 'none' : live}
      {...text}
      style={grows ? [style, FONT_LINES] : style}
    />
  );
}
