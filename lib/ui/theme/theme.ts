import type { AnyKind } from '@/data/entry/entry';
import type { TextKey } from '@/i18n/keys';

export type StyleId = 'nursery' | 'ondel';
export type Scheme = 'light' | 'dark';

/** What the user can colour a card or a frame with, in the order of the menus. Stored looks name them. */
export const CARD_COLORS = [
  'sleep',
  'feed',
  'diaper',
  'pump',
  'routine',
  'firsts',
  'growth',
  'health',
] as const;

export type CardColor = (typeof CARD_COLORS)[number];
/** Each kind of entry has a palette too, but need not be a colour of cards. */
export type PaletteName = CardColor | AnyKind;

/** A look of the app, by day and by night. */
export interface ThemeStyle {
  id: StyleId;
  labelKey: TextKey;
  light: Theme;
  dark: Theme;
  /** The typefaces to load, by the family name that the themes call them by. */
  fontAssets: Record<string, number>;
}

/** Every visual value of the app. All sizes are in layout units. */
export interface Theme {
  styleId: StyleId;
  scheme: Scheme;
  /** Family names: `display` for titles and buttons, `body` for running text. */
  fonts: Record<'display' | 'displayBold' | 'body' | 'bodyBold', string>;
  /** `tab` is for the tab bar and the smallest labels. */
  fontSize: Record<'caption' | 'body' | 'label' | 'title' | 'display' | 'hero' | 'tab', number>;
  radius: Record<'xs' | 'sm' | 'md' | 'lg' | 'xl' | 'pill', number>;
  space: Record<'xs' | 'sm' | 'md' | 'lg' | 'xl', number>;
  /** How far a push button stands above its slab, and sinks when pressed; 0 for flat ones. */
  buttonDepth: number;
  borderWidth: number;
  /** The least height of what a thumb should hit. */
  minTouch: number;
  showMascot: boolean;
  /** The shadow of raised surfaces as a `boxShadow`; empty where surfaces have a border instead. */
  shadow: string;
  iconSize: Record<'sm' | 'md' | 'lg', number>;
  bubbleSize: Record<'sm' | 'md' | 'lg' | 'xl', number>;
  /** Line width on the icons' grid of 24 units. */
  iconStroke: number;
  /** Icon bubbles are pale; otherwise they have the full colour of their kind. */
  iconBubbles: boolean;
  motion: {
    /** What a pressed button shrinks to; 1 for not at all. */
    pressScale: number;
    /** How much running things swell; 0 for not at all. */
    breathe: number;
  };
  /** At night the mascot is a sleeping moon. */
  nightMascot: boolean;
  colors: ThemeColors;
  gallery: GalleryTokens;
}

export interface ThemeColors {
  background: string;
  surface: string;
  surfaceMuted: string;
  border: string;
  text: string;
  textMuted: string;
  primary: string;
  onPrimary: string;
  primaryDepth: string;
  inverse: string;
  onInverse: string;
  accentOnInverse: string;
  danger: string;
  overlay: string;
  onOverlay: string;
  tabActive: string;
  tabInactive: string;
  /**
   * These also paint drawings, and tell apart what stands side by side and has no colour of its own: members, topics,
   * figures.
   */
  activity: Record<PaletteName, ActivityPalette>;
  meaning: MeaningPalettes;
}

/** The colours of one kind of entry, or of one meaning: `on` and `onMuted` are for what stands on `base` or `soft`. */
export interface ActivityPalette {
  base: string;
  soft: string;
  on: string;
  onMuted: string;
  depth: string;
}

/** The colours of photo walls and of cards to share. */
export interface GalleryTokens {
  sky: string;
  cloud: string;
  frame: string;
  frameBorder: string;
  line: string;
  /** The colour of a kind's palette that pegs, bunting and the like take. */
  accent: 'base' | 'onMuted';
  vivid: Record<PaletteName, string>;
}

/** What a colour says where it doesn't stand for a kind of entry. What is wrong or dangerous has `danger`. */
export interface MeaningPalettes {
  /** Over and done with: a check-up, a planned meal. */
  done: ActivityPalette;
  /** What the user has picked of several. */
  chosen: ActivityPalette;
  /** Nothing to worry about: a food that suits, data that stays private. */
  safe: ActivityPalette;
  /** To be read first. */
  caution: ActivityPalette;
  allergen: ActivityPalette;
  /** For somebody who is worried or in pain. */
  calm: ActivityPalette;
  /** Explains what the app is about to do. */
  info: ActivityPalette;
  /** Advice, and praise for keeping at it. */
  encouragement: ActivityPalette;
  /** What should catch the eye: news, something achieved, a birthday. */
  highlight: ActivityPalette;
  girl: ActivityPalette;
  /** A baby whose sex isn't known has these colours too. */
  boy: ActivityPalette;
}

/** A kind of entry that is no colour of cards shares one of those. */
export function withKinds<Colors>(own: Record<CardColor, Colors>): Record<PaletteName, Colors> {
  return { ...own, pregnancy: own.pump, unknown: own.routine };
}

/** Every palette of a style, from those that are its own. */
export function allPalettes(
  own: Record<CardColor, ActivityPalette>,
): Pick<ThemeColors, 'activity' | 'meaning'> {
  return {
    activity: withKinds(own),
    meaning: {
      done: own.diaper,
      chosen: own.diaper,
      safe: own.diaper,
      caution: own.growth,
      allergen: own.health,
      calm: own.sleep,
      info: own.sleep,
      encouragement: own.feed,
      highlight: own.firsts,
      girl: own.pump,
      boy: own.sleep,
    },
  };
}
