export const FORMULA_BRANDS: readonly string[] = [
  'Almirón',
  'Alter',
  'Aptamil',
  'Blemil',
  'Enfamil',
  'Hero Baby',
  'Hipp',
  'Nativa',
  'NAN',
  'Nidina',
  'Novalac',
  'Nutribén',
  'Puleva Peques',
  'Sanutri',
];

/** The family's own brands come first; the chosen one is always there. */
export function brandOptions(own: readonly string[], chosen: string): string[] {
  const known = own.includes(chosen) || FORMULA_BRANDS.includes(chosen);
  return [...new Set([...own, ...(known || !chosen ? [] : [chosen]), ...FORMULA_BRANDS])];
}

/** The latest first; one that was written otherwise before is replaced. */
export function withOwnBrand(own: readonly string[], brand: string): string[] {
  const isOther = (other: string) => other.toLowerCase() !== brand.toLowerCase();
  return [brand, ...own.filter(isOther)];
}
