/*
 * Paints the face of the cloud for a mood. The mood picks a row of FACES, and MascotFace turns
 * that row into cheeks, two eyes and a mouth through EyeShape and MouthShape. All coordinates are
 * fixed on the cloud's grid, with the middle of the face at x = 23, so the shapes have to stand
 * inside an SVG with that grid.
 */
import { Circle, Ellipse, G, Path, Text } from 'react-native-svg';

import { useTheme } from '../theme/theme-context';

export type MascotMood = 'happy' | 'sleeping' | 'excited' | 'laugh' | 'proud' | 'surprised' | 'cozy';

/**
 * The number of a sparkle is the radius of the eye.
 */
type Eye = 'dot' | 'squint' | 'lid' | { sparkle: number };
/**
 * The width of an open mouth is counted from the middle to one corner: 6 runs from x = 17 to 29.
 */
type Mouth = 'smile' | 'lopsided' | 'oval' | { open: { width: number; depth: number } };

interface Face {
  eyes: readonly [left: Eye, right: Eye];
  mouth?: Mouth;
  /** Radius; `flushed` ones have the colour of the tongue. */
  cheeks?: number;
  flushed?: boolean;
}

/**
 * As a Record it must have a row for each mood, or it doesn't compile. A face without mouth or
 * cheeks, like the sleeping one, gets none drawn.
 */
const FACES: Record<MascotMood, Face> = {
  happy: { eyes: ['dot', 'dot'], mouth: 'smile', cheeks: 3 },
  sleeping: { eyes: ['lid', 'lid'] },
  excited: {
    eyes: [{ sparkle: 3.2 }, { sparkle: 3.2 }],
    mouth: { open: { width: 4.6, depth: 4.8 } },
    cheeks: 3,
    flushed: true,
  },
  laugh: { eyes: ['squint', 'squint'], mouth: { open: { width: 6, depth: 6 } }, cheeks: 3.4, flushed: true },
  proud: { eyes: ['squint', 'dot'], mouth: 'lopsided', cheeks: 3 },
  surprised: { eyes: [{ sparkle: 3.4 }, { sparkle: 3.4 }], mouth: 'oval', cheeks: 3 },
  cozy: { eyes: ['squint', 'squint'], mouth: 'smile', cheeks: 3.3, flushed: true },
};

/** The cloud's own colour shows through it. */
const BLUSH = 0.45;

interface MascotFaceProps {
  mood: MascotMood;
  color: string;
  cheeks: string;
}

/** On the cloud's grid of 46 units. */
export function MascotFace({ mood, color, cheeks }: MascotFaceProps) {
  const { colors, fonts, gallery } = useTheme();
  // One colour for both the tongue and flushed cheeks, whatever the caller gives for cheeks.
  const flush = gallery.vivid.pump;
  const face = FACES[mood];
  const [left, right] = face.eyes;
  return (
    <G strokeLinecap="round" strokeLinejoin="round">
      {face.cheeks && (
        <G fill={face.flushed ? flush : cheeks} fillOpacity={face.flushed ? BLUSH : 1}>
          <Circle cx={12} cy={30} r={face.cheeks} />
          <Circle cx={34} cy={30} r={face.cheeks} />
        </G>
      )}
      <EyeShape eye={left} x={17} color={color} shine={colors.surface} />
      <EyeShape eye={right} x={29} color={color} shine={colors.surface} />
      {face.mouth && <MouthShape mouth={face.mouth} color={color} tongue={flush} />}
      {mood === 'sleeping' && (
        <Text x={35} y={9} fontSize={9} fontFamily={fonts.display} fill={color}>
          z
        </Text>
      )}
    </G>
  );
}

/**
 * The named eyes return first, so what is left for the last return can only be the sparkle object.
 * Its glint sits one unit right of the middle in both eyes, so that they seem to catch the same
 * light.
 */
function EyeShape({ eye, x, color, shine }: { eye: Eye; x: number; color: string; shine: string }) {
  if (eye === 'dot') return <Circle cx={x} cy={25} r={2.6} fill={color} />;
  if (eye === 'squint') return <Line d={`M${x - 2.8} 26Q${x} 22 ${x + 2.8} 26`} width={2.1} color={color} />;
  if (eye === 'lid') return <Line d={`M${x - 3} 25Q${x} 27.5 ${x + 3} 25`} width={2.2} color={color} />;
  return (
    <>
      <Circle cx={x} cy={25} r={eye.sparkle} fill={color} />
      <Circle cx={x + 1} cy={23.8} r={1.1} fill={shine} />
    </>
  );
}

function MouthShape({ mouth, color, tongue }: { mouth: Mouth; color: string; tongue: string }) {
  if (mouth === 'smile') return <Line d="M19 31Q23 35 27 31" width={2.4} color={color} />;
  if (mouth === 'lopsided') return <Line d="M19 31.5Q24 35 28 30" width={2.4} color={color} />;
  if (mouth === 'oval') return <Ellipse cx={23} cy={32.5} rx={2.4} ry={2.9} fill={color} />;
  const { width, depth } = mouth.open;
  const [left, right] = [23 - width / 2, 23 + width / 2];
  // Turns a part of the depth into a height below the upper lip. A curve reaches only halfway to
  // its control point, so y(1.6) puts the lowest point at 0.8 of the depth: 30.5 + 0.8 * 6 = 35.3
  // for a laugh. A quarter of the way along, the lip is at 0.6 of the depth, which is where the
  // tongue starts.
  const y = (part: number) => 30.5 + part * depth;
  return (
    <>
      <Path
        d={`M${23 - width} 30.5H${23 + width}Q23 ${y(1.6)} ${23 - width} 30.5z`}
        fill={color}
        stroke={color}
        strokeWidth={1.2}
      />
      {/* The tongue lies along the lower lip: its lower edge is the middle half of the mouth's. */}
      <Path
        d={`M${left} ${y(0.6)}Q23 ${y(1)} ${right} ${y(0.6)}Q23 ${y(0.3)} ${left} ${y(0.6)}z`}
        fill={tongue}
      />
    </>
  );
}

function Line({ d, width, color }: { d: string; width: number; color: string }) {
  return <Path d={d} fill="none" stroke={color} strokeWidth={width} />;
}
