/*
 * Shows a single button with a text, without any action.
 */
import { Pressable, Text } from 'react-native';

export default function Screen() {
  return (
    <Pressable role="button">
      <Text>Hello</Text>
    </Pressable>
  );
}
