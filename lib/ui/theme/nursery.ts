/*
 * Builds a light and a dark theme on one common block of sizes, fonts and motion values, and hands
 * them over as one style together with their typefaces. Each theme adds its scheme, shadow,
 * colours and gallery colours. Its eight palettes pass through `allPalettes`, which shares them
 * out among the kinds of entry and the meanings, so a change to one palette shows wherever it is
 * shared. The font names in the common block have to match the keys of `fontAssets`.
 */
import { Fredoka_600SemiBold } from '@expo-google-fonts/fredoka/600SemiBold';
import { Fredoka_700Bold } from '@expo-google-fonts/fredoka/700Bold';
import { Nunito_500Medium } from '@expo-google-fonts/nunito/500Medium';
import { Nunito_700Bold } from '@expo-google-fonts/nunito/700Bold';

import { allPalettes, type Theme, type ThemeStyle } from './theme';
import { VIVID_COLORS } from './vivid-colors';

/**
 * `satisfies` checks these entries against `Theme` without asking for the missing ones; the
 * compiler asks for those where the themes spread this block. The sizes also feed computed
 * layouts: a tucked strip gets a top margin of -32 and a top padding of 32 + 8 = 40, so its
 * content begins 8 below the edge that covers it.
 */
const SHARED = {
  styleId: 'nursery',
  fonts: {
    display: 'Fredoka_600SemiBold',
    displayBold: 'Fredoka_700Bold',
    body: 'Nunito_500Medium',
    bodyBold: 'Nunito_700Bold',
  },
  fontSize: { caption: 16, body: 18, label: 16, title: 22, display: 30, hero: 40, tab: 13 },
  radius: { xs: 4, sm: 16, md: 24, lg: 32, xl: 32, pill: 999 },
  space: { xs: 4, sm: 8, md: 16, lg: 24, xl: 32 },
  buttonDepth: 0,
  borderWidth: 1.5,
  minTouch: 56,
  showMascot: true,
  iconSize: { sm: 18, md: 24, lg: 28 },
  bubbleSize: { sm: 36, md: 44, lg: 52, xl: 72 },
  iconStroke: 2.6,
  iconBubbles: true,
  motion: { pressScale: 0.92, breathe: 0.03 },
  nightMascot: true,
} as const satisfies Partial<Theme>;

/**
 * Some colours are repeated by hand and need changing together: `rgba(61, 52, 48, …)` in the
 * shadow and the overlay is the text colour `#3D3430`, and the gallery's sky is the soft colour of
 * `sleep`.
 */
const light: Theme = {
  ...SHARED,
  scheme: 'light',
  shadow: '0px 12px 32px rgba(61, 52, 48, 0.04)',
  colors: {
    background: '#FAF8F2',
    surface: '#FFFDF8',
    surfaceMuted: '#F3EFE6',
    border: '#ECE5D9',
    text: '#3D3430',
    textMuted: '#756860',
    primary: '#3D3430',
    onPrimary: '#FAF8F2',
    primaryDepth: '#2A2320',
    inverse: '#3D3430',
    onInverse: '#FAF8F2',
    accentOnInverse: '#FFD2BB',
    danger: '#B8435A',
    overlay: 'rgba(61, 52, 48, 0.7)',
    onOverlay: '#FAF8F2',
    tabActive: '#3D3430',
    tabInactive: '#807369',
    ...allPalettes({
      sleep: { base: '#C6E2E9', soft: '#E2F0F4', on: '#1F4A57', onMuted: '#335F6C', depth: '#AACFD9' },
      feed: { base: '#FFD2BB', soft: '#FFE9DD', on: '#6B3A22', onMuted: '#8A5236', depth: '#F2BBA0' },
      diaper: { base: '#D0EAD8', soft: '#E6F4EA', on: '#24503A', onMuted: '#386650', depth: '#B4D9BF' },
      pump: { base: '#F8D3DE', soft: '#FCE8EE', on: '#6A2A3D', onMuted: '#874055', depth: '#EBB9C8' },
      routine: { base: '#C8E8E4', soft: '#E1F3F1', on: '#1E4D48', onMuted: '#32625C', depth: '#ABD8D2' },
      firsts: { base: '#FFF0C2', soft: '#FFF6DC', on: '#664F10', onMuted: '#7E651C', depth: '#F0DC9E' },
      growth: { base: '#FCE0B8', soft: '#FDEFDA', on: '#664010', onMuted: '#80561F', depth: '#EFC994' },
      health: { base: '#E2DBF0', soft: '#EFEBF7', on: '#45386B', onMuted: '#5A4C82', depth: '#CBC1E3' },
    }),
  },
  gallery: {
    sky: '#E2F0F4',
    cloud: '#FFFDF8',
    frame: '#FFFDF8',
    frameBorder: '#FFFDF8',
    line: '#756860',
    accent: 'base',
    vivid: VIVID_COLORS,
  },
};

/**
 * Each palette's `on` is the `base` of the same palette by day, such as `#C6E2E9` for `sleep`, so
 * a kind keeps its hue while light and dark trade places. The bases are dim here, which is why the
 * gallery takes its accents from the lighter `onMuted`.
 */
const dark: Theme = {
  ...SHARED,
  scheme: 'dark',
  shadow: '0px 12px 32px rgba(5, 8, 16, 0.28)',
  colors: {
    background: '#1E2638',
    surface: '#273149',
    surfaceMuted: '#222B41',
    border: '#334059',
    text: '#EAF0F6',
    textMuted: '#9CA8BE',
    primary: '#FFF0C2',
    onPrimary: '#1E2638',
    primaryDepth: '#D9C68E',
    inverse: '#EAF0F6',
    onInverse: '#1E2638',
    accentOnInverse: '#7E651C',
    danger: '#F2A7B6',
    overlay: 'rgba(12, 16, 28, 0.75)',
    onOverlay: '#EAF0F6',
    tabActive: '#FFF0C2',
    tabInactive: '#919DB4',
    ...allPalettes({
      sleep: { base: '#35506A', soft: '#2A3651', on: '#C6E2E9', onMuted: '#A7CAD4', depth: '#293F55' },
      feed: { base: '#5A4746', soft: '#33344A', on: '#FFD2BB', onMuted: '#E9B9A1', depth: '#463837' },
      diaper: { base: '#35574B', soft: '#29394A', on: '#D0EAD8', onMuted: '#ADD2B9', depth: '#29453B' },
      pump: { base: '#5C4150', soft: '#353249', on: '#F8D3DE', onMuted: '#E2B3C2', depth: '#48333F' },
      routine: { base: '#2F5553', soft: '#283B4A', on: '#C8E8E4', onMuted: '#A5D0CA', depth: '#254341' },
      firsts: { base: '#5B5339', soft: '#323849', on: '#FFF0C2', onMuted: '#E8D69C', depth: '#48412B' },
      growth: { base: '#5C4A33', soft: '#343548', on: '#FCE0B8', onMuted: '#E5C597', depth: '#483A28' },
      health: { base: '#4B4669', soft: '#2E3350', on: '#E2DBF0', onMuted: '#C3B9DE', depth: '#3A3753' },
    }),
  },
  gallery: {
    sky: '#1E2638',
    cloud: '#273149',
    frame: '#323E5A',
    frameBorder: '#435173',
    line: '#9CA8BE',
    accent: 'onMuted',
    vivid: VIVID_COLORS,
  },
};

/** Large and soft: big type and touch targets, pale colours, shadows in place of borders. */
export const nursery: ThemeStyle = {
  id: 'nursery',
  labelKey: 'settings.styles.nursery',
  light,
  dark,
  fontAssets: { Fredoka_600SemiBold, Fredoka_700Bold, Nunito_500Medium, Nunito_700Bold },
};
