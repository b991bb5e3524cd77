import { StyleSheet, View } from 'react-native';

import { useAnyBaby } from '@/data/diary/data-context';

import { useTheme } from '../theme/theme-context';
import { Breathing } from './breathing';
import { MascotCloud } from './mascot-cloud';
import type { MascotMood } from './mascot-face';
import { MoonMascot } from './moon-mascot';

interface MascotProps {
  size?: number;
  mood?: MascotMood;
  /** That of the baby whose screen it is, unless given. */
  sex?: 'boy' | 'girl' | 'both';
  /** The colour of a ring around a single cloud. */
  outline?: string;
}

/** A small cloud with a face; at night a sleeping moon. */
export function Mascot({ size = 46, mood = 'happy', sex, outline }: MascotProps) {
  const theme = useTheme();
  const baby = useAnyBaby();
  const shown = sex ?? (baby?.sex === 'girl' ? 'girl' : 'boy');

  if (!theme.showMascot) return null;
  if (theme.nightMascot && theme.scheme === 'dark') {
    return (
      <Breathing active>
        <MoonMascot size={size} />
      </Breathing>
    );
  }
  if (shown !== 'both') return <MascotCloud size={size} mood={mood} sex={shown} outline={outline} />;
  return (
    <View style={styles.pair}>
      <MascotCloud size={0.8 * size} mood={mood} sex="boy" />
      <View style={{ marginLeft: -0.22 * size }}>
        <MascotCloud size={0.8 * size} mood={mood} sex="girl" />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  pair: { flexDirection: 'row' },
});
