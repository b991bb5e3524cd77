/*
 * Puts together a style whose light and dark themes differ in their colours and scheme alone.
 * Fonts, sizes, motion and even the empty shadow come from one common block that both spread
 * first. `allPalettes` turns eight palettes into the full set for kinds of entry and meanings, so
 * `pump`, for instance, also colours `pregnancy` and `girl`. The finished style carries the
 * typefaces under the same names by which the common block calls them.
 */
import { Fredoka_600SemiBold } from '@expo-google-fonts/fredoka/600SemiBold';
import { Fredoka_700Bold } from '@expo-google-fonts/fredoka/700Bold';
import { Nunito_600SemiBold } from '@expo-google-fonts/nunito/600SemiBold';
import { Nunito_700Bold } from '@expo-google-fonts/nunito/700Bold';
import { Nunito_800ExtraBold } from '@expo-google-fonts/nunito/800ExtraBold';

import { allPalettes, type Theme, type ThemeStyle } from './theme';
import { VIVID_COLORS } from './vivid-colors';

/**
 * The flat look hangs on several values at once: with an empty `shadow`, the border of 2 is what
 * sets a surface apart. A `pressScale` of 1 and a `breathe` of 0 leave sizes unchanged, so a press
 * shows by the button sinking 4 units instead. A tucked strip gets a top margin of -28 and a top
 * padding of 28 + 8 = 36.
 */
const SHARED = {
  styleId: 'ondel',
  fonts: {
    display: 'Fredoka_600SemiBold',
    displayBold: 'Fredoka_700Bold',
    body: 'Nunito_600SemiBold',
    bodyBold: 'Nunito_800ExtraBold',
  },
  fontSize: { caption: 12, body: 15, label: 13, title: 21, display: 26, hero: 36, tab: 12 },
  radius: { xs: 3, sm: 10, md: 16, lg: 22, xl: 28, pill: 999 },
  space: { xs: 4, sm: 8, md: 12, lg: 16, xl: 24 },
  buttonDepth: 4,
  borderWidth: 2,
  minTouch: 44,
  showMascot: true,
  shadow: '',
  iconSize: { sm: 16, md: 22, lg: 28 },
  bubbleSize: { sm: 36, md: 44, lg: 52, xl: 72 },
  iconStroke: 2,
  iconBubbles: false,
  motion: { pressScale: 1, breathe: 0 },
  nightMascot: false,
} as const satisfies Partial<Theme>;

/**
 * The active tab repeats the primary colour, the accent on inverse surfaces is the base of `feed`,
 * and the gallery's sky is the soft colour of `sleep`. These are separate literals, so a new shade
 * has to be entered in each place.
 */
const light: Theme = {
  ...SHARED,
  scheme: 'light',
  colors: {
    background: '#FFF8EE',
    surface: '#FFFFFF',
    surfaceMuted: '#FBF1E3',
    border: '#F1E6D6',
    text: '#3A2A1A',
    textMuted: '#7C6C57',
    primary: '#FF7A59',
    onPrimary: '#FFFFFF',
    primaryDepth: '#D3532F',
    inverse: '#3A2A1A',
    onInverse: '#FFFFFF',
    accentOnInverse: '#FFC56B',
    danger: '#D8436C',
    overlay: 'rgba(43, 36, 64, 0.72)',
    onOverlay: '#FFFFFF',
    tabActive: '#FF7A59',
    tabInactive: '#B3A28B',
    ...allPalettes({
      sleep: { base: '#8EC5FF', soft: '#E3F0FF', on: '#0E2F58', onMuted: '#1B4A80', depth: '#5E97D6' },
      feed: { base: '#FFC56B', soft: '#FFF0D6', on: '#5C3600', onMuted: '#8A5300', depth: '#D99A35' },
      diaper: { base: '#7FE0C2', soft: '#DDF7EF', on: '#06483A', onMuted: '#0B6650', depth: '#3FB896' },
      pump: { base: '#FFA98F', soft: '#FFE6DE', on: '#5E1F0C', onMuted: '#8A3A20', depth: '#E07A5C' },
      routine: { base: '#C9B6FF', soft: '#F1EAFF', on: '#2E1F6B', onMuted: '#4A3AA8', depth: '#9C85E6' },
      firsts: { base: '#FFB3C7', soft: '#FFE3EA', on: '#5E1530', onMuted: '#93264A', depth: '#E37E9C' },
      growth: { base: '#B6E37F', soft: '#EBF8DB', on: '#24400A', onMuted: '#3F6614', depth: '#86B84E' },
      health: { base: '#9FD8F0', soft: '#E0F4FB', on: '#0B3A4F', onMuted: '#185F7C', depth: '#64AFCF' },
    }),
  },
  gallery: {
    sky: '#E3F0FF',
    cloud: '#FFFFFF',
    frame: '#FFFFFF',
    frameBorder: '#FFFFFF',
    line: '#9C8A73',
    accent: 'base',
    vivid: VIVID_COLORS,
  },
};

/**
 * The gallery borrows from the page here: sky is the background, cloud the surface, frame the
 * border and line the muted text. Accents switch to `onMuted`, since the bases are nearly as dark
 * as that sky. The active tab leaves the primary colour too and takes the `onMuted` of `feed`.
 */
const dark: Theme = {
  ...SHARED,
  scheme: 'dark',
  colors: {
    background: '#16182B',
    surface: '#232742',
    surfaceMuted: '#1E2138',
    border: '#2E3354',
    text: '#E9E6F7',
    textMuted: '#8A8FB3',
    primary: '#C9785F',
    onPrimary: '#FFFFFF',
    primaryDepth: '#8E4F3B',
    inverse: '#E9E6F7',
    onInverse: '#16182B',
    accentOnInverse: '#8E4F3B',
    danger: '#E28AA3',
    overlay: 'rgba(10, 12, 24, 0.75)',
    onOverlay: '#FFFFFF',
    tabActive: '#F2C98A',
    tabInactive: '#5F6489',
    ...allPalettes({
      sleep: { base: '#3B4A7A', soft: '#2A2F50', on: '#DCE6FF', onMuted: '#9DB7FF', depth: '#262F52' },
      feed: { base: '#6B5530', soft: '#2E2A30', on: '#FBE3BC', onMuted: '#F2C98A', depth: '#463619' },
      diaper: { base: '#2F5C51', soft: '#22343A', on: '#D4F5EA', onMuted: '#9FE3CC', depth: '#1C3B34' },
      pump: { base: '#6E4038', soft: '#302635', on: '#FFDCD1', onMuted: '#F5AE98', depth: '#482822' },
      routine: { base: '#4C4180', soft: '#2B2850', on: '#E7DFFF', onMuted: '#C3B2F5', depth: '#302858' },
      firsts: { base: '#6E3A52', soft: '#30253D', on: '#FFDDE7', onMuted: '#F2A7BE', depth: '#4A2537' },
      growth: { base: '#43592C', soft: '#273232', on: '#E2F5CB', onMuted: '#B6E37F', depth: '#2C3B1C' },
      health: { base: '#2F5568', soft: '#22313F', on: '#D6F0FA', onMuted: '#9FD8F0', depth: '#1E3946' },
    }),
  },
  gallery: {
    sky: '#16182B',
    cloud: '#232742',
    frame: '#2E3354',
    frameBorder: '#3D4470',
    line: '#8A8FB3',
    accent: 'onMuted',
    vivid: VIVID_COLORS,
  },
};

/** Compact and outlined: full colours, borders in place of shadows, push buttons that stand on a slab. */
export const ondel: ThemeStyle = {
  id: 'ondel',
  labelKey: 'settings.styles.ondel',
  light,
  dark,
  fontAssets: {
    Fredoka_600SemiBold,
    Fredoka_700Bold,
    Nunito_600SemiBold,
    Nunito_700Bold,
    Nunito_800ExtraBold,
  },
};
