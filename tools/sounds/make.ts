/**
 * Makes the sleep sounds in assets/sounds: `node --import ./tools/typescript.mjs tools/sounds/make.ts`. Needs the
 * encoder `lame`, a package of that name in Debian. To be run, and its results committed, whenever a recipe changes.
 */
import { writeFile } from 'node:fs/promises';
import { join } from 'node:path';

import { encode } from './encode.ts';
import { level } from './loudness.ts';
import { RECIPES } from './recipes.ts';

const FOLDER = join(import.meta.dirname, '../../assets/sounds');

const wished = process.argv.slice(2);
for (const [name, recipe] of Object.entries(RECIPES)) {
  if (wished.length > 0 && !wished.includes(name)) continue;
  await writeFile(join(FOLDER, `${name}.mp3`), await encode(level(recipe())));
}
