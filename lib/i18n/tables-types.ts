import type { es } from './es/table';

export const LANGUAGES = ['es', 'en', 'ca'] as const;

export type Language = (typeof LANGUAGES)[number];

export type Table = typeof es;
