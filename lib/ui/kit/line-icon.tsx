import { StyleSheet, View } from 'react-native';

import { useTheme } from '../theme/theme-context';
import { lineHeightOf, type TextVariant } from './app-text';
import { Icon, type IconProps } from './icon';

/** An icon as high as one line of text, so that it stands on the first line of the paragraph beside it. */
export function LineIcon({ variant = 'body', ...icon }: IconProps & { variant?: TextVariant }) {
  const height = lineHeightOf(useTheme(), variant);
  return (
    <View style={[styles.line, { height }]}>
      <Icon {...icon} />
    </View>
  );
}

const styles = StyleSheet.create({
  line: { justifyContent: 'center', overflow: 'visible' },
});
