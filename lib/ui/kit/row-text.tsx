import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { AppText } from './app-text';

interface RowTextProps {
  title: string;
  hint?: string;
  /** Of the title. */
  color?: string;
  style?: StyleProp<ViewStyle>;
}

/** What a row is about, and a line of explanation. It takes the room that the rest of the row leaves. */
export function RowText({ title, hint, color, style }: RowTextProps) {
  return (
    <View style={[styles.texts, style]}>
      <AppText variant="bodyBold" color={color}>
        {title}
      </AppText>
      {hint && (
        <AppText variant="caption" muted>
          {hint}
        </AppText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  texts: { flex: 1 },
});
