import { View, type ViewProps } from 'react-native';

/**
 * What comes up or changes inside is read out by screen readers: at once where it is an alert. Android drops a view that
 * has nothing to draw, and with it would go what makes it speak.
 */
export function LiveView(props: ViewProps) {
  return <View collapsable={false} aria-live={props.role === 'alert' ? 'assertive' : 'polite'} {...props} />;
}
