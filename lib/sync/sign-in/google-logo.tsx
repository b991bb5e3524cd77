import { Path, Svg } from 'react-native-svg';

/** Four pieces of a ring, the blue one with the bar. The colours are Google's, by night too. */
const PIECES = {
  '#EA4335': 'M2.6 13.2A24 24 0 0 1 39.9 6L33.3 12.9A14.5 14.5 0 0 0 10.3 19.3Z',
  '#4285F4': 'M24 19.5H46.6Q48.7 34.4 39.5 42.3L31.9 36.2Q36 33.3 36.9 28.5H24Z',
  '#FBBC05': 'M2.6 34.8A24 24 0 0 1 2.6 13.2L10.3 19.3A14.5 14.5 0 0 0 10.3 28.7Z',
  '#34A853': 'M39.5 42.3A24 24 0 0 1 2.6 34.8L10.3 28.7A14.5 14.5 0 0 0 31.9 36.2Z',
};

export function GoogleLogo({ size = 20 }: { size?: number }) {
  return (
    <Svg aria-hidden width={size} height={size} viewBox="0 0 48 48">
      {Object.entries(PIECES).map(([color, path]) => (
        <Path key={color} d={path} fill={color} />
      ))}
    </Svg>
  );
}
