/** Times a search through the whole catalogue of names, as each typed letter starts one. */
import { filterNames } from '@/pregnancy/names/name-filter';
import { NAMES } from '@/pregnancy/names/names-catalog';

import { compare, printHeads } from './support/measure';

const SEARCHES = 500;
const folded = NAMES.map((entry) => entry.folded);

printHeads('includes');
for (const query of ['a', 'mar', 'valentina']) {
  await compare(
    `a search for "${query}" among ${NAMES.length} names`,
    SEARCHES,
    () => filterNames(NAMES, { sex: 'girl', letter: 'A', query }),
    () => folded.filter((name) => name.includes(query)),
  );
}
