import { AppText, type AppTextProps, lineHeightOf } from '../kit/app-text';
import { useTheme } from '../theme/theme-context';

interface BoxedTextProps extends AppTextProps {
  /** The height of the box, which is the same for every text size. */
  height: number;
}

/** One line in a box of fixed height. It grows with the phone's text size as far as the box has room. */
export function BoxedText({ height, ...text }: BoxedTextProps) {
  const largest = height / lineHeightOf(useTheme(), text.variant);
  return <AppText numberOfLines={1} maxFontSizeMultiplier={largest} {...text} />;
}
