import type { es } from './es/table';

/** In the order in which they are offered. */
export const LANGUAGES = ['es', 'ca', 'en'] as const;

export type Language = (typeof LANGUAGES)[number];

export type Table = typeof es;
