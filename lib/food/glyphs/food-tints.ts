/** A carrot is orange in every style, by day and by night: these colours are no part of the theme. */
export const FOOD_TINTS = {
  red: { fill: '#F7B9B3', line: '#8A2F2A' },
  pink: { fill: '#F9CBD5', line: '#8A3A4C' },
  orange: { fill: '#FCC99B', line: '#8A4614' },
  yellow: { fill: '#FBE29A', line: '#7A5A10' },
  lime: { fill: '#DDEDB0', line: '#55661E' },
  green: { fill: '#BFE0AE', line: '#3E6420' },
  darkGreen: { fill: '#9FCB95', line: '#2C5326' },
  purple: { fill: '#D9C4EE', line: '#5A3A80' },
  brown: { fill: '#E3C3A0', line: '#6B4422' },
  beige: { fill: '#F2DFBD', line: '#7A6038' },
  cream: { fill: '#FBF3E2', line: '#7A6A50' },
  blue: { fill: '#C3DEF1', line: '#2C5A78' },
  gray: { fill: '#DADADA', line: '#555555' },
} as const;

export type FoodTint = keyof typeof FOOD_TINTS;
