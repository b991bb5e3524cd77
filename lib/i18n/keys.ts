import type { es } from './es/table';

type Leaves<Node, Prefix extends string, Leaf> = {
  [Name in keyof Node & string]: Node[Name] extends Leaf
    ? `${Prefix}${Name}`
    : Node[Name] extends readonly unknown[] | string
      ? never
      : Leaves<Node[Name], `${Prefix}${Name}.`, Leaf>;
}[keyof Node & string];

/** A plural is asked for by its plain name, with a `count`. */
type WithoutForm<Key> = Key extends `${infer Plain}_one`
  ? Plain
  : Key extends `${string}_${'other' | 'zero'}`
    ? never
    : Key;

/** Every text of the tables: what isn't here can't be asked for. */
export type TextKey = WithoutForm<Leaves<typeof es, '', string>>;

export type TextListKey = Leaves<typeof es, '', readonly string[]>;

export type SectionListKey = Leaves<typeof es, '', readonly Section[]>;

export interface Section {
  h: string;
  p: string;
}
