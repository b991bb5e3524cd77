/*
 * Lays out the drawn parts of the design system in rows: activity icons, mascots, baby
 * placeholders, a progress ring, a QR code and the whole icon set. Most rows map over a list, and
 * the position in the list varies the secondary props.
 */
import { StyleSheet, View } from 'react-native';

import { ACTIVITY_KINDS } from '@/data/entry/entry';
import { AppText } from '@/ui/kit/app-text';
import { BabyPlaceholder, PLACEHOLDER_KINDS } from '@/ui/kit/baby-placeholder';
import { Card } from '@/ui/kit/card';
import { Icon } from '@/ui/kit/icon';
import { IconBubble } from '@/ui/kit/icon-bubble';
import { ICONS, type IconName } from '@/ui/kit/icons';
import { Mascot } from '@/ui/kit/mascot';
import type { MascotMood } from '@/ui/kit/mascot-face';
import { ProgressRing } from '@/ui/kit/progress-ring';
import { QRCode } from '@/ui/kit/qr-code';
import { useTheme } from '@/ui/theme/theme-context';

import { Samples } from './samples';

/**
 * Written out by hand: the type rejects a wrong mood but does not notice an absent one, so a new
 * mood has to be added here to be shown.
 */
const MOODS: MascotMood[] = ['happy', 'sleeping', 'excited', 'laugh', 'proud', 'surprised', 'cozy'];
/**
 * `Object.keys` is typed as `string[]`, hence the cast back to the icon names.
 */
const NAMES = Object.keys(ICONS) as IconName[];

export function DrawingsPage() {
  const { colors, space } = useTheme();
  const row = [styles.row, { gap: space.sm }];
  // Even positions give a girl and a camera badge, odd ones a boy and a plus. `strong` falls on
  // positions 0, 4 and so on, which are even, so it is seen with the camera only. The ring's 0.7
  // and its text are separate and have to be changed together.
  return (
    <Samples>
      <View style={row}>
        {ACTIVITY_KINDS.map((kind) => (
          <IconBubble key={kind} name={kind} palette={colors.activity[kind]} />
        ))}
      </View>
      <View style={row}>
        {MOODS.map((mood, index) => (
          <Mascot
            key={mood}
            size={56}
            mood={mood}
            sex={index % 2 ? 'boy' : 'girl'}
            outline={colors.surface}
          />
        ))}
        <Mascot size={56} sex="both" />
      </View>
      <View style={row}>
        {PLACEHOLDER_KINDS.map((kind, index) => (
          <BabyPlaceholder
            key={kind}
            size={72}
            index={index}
            radius={16}
            badge={index % 2 ? 'plus' : 'camera'}
            strong={index % 4 === 0}
          />
        ))}
      </View>
      <View style={row}>
        <ProgressRing progress={0.7} size={120} color={colors.primary} track={colors.border}>
          <AppText variant="title">70 %</AppText>
        </ProgressRing>
        <QRCode value="https://zelto-baby.example/invitar/ABCD-1234" size={160} label="QR" />
      </View>
      <Card style={row}>
        {NAMES.map((name) => (
          <Icon key={name} name={name} color={colors.text} />
        ))}
      </Card>
    </Samples>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
});
