import { Fragment, useState } from 'react';

import { DOT, type FactTextProps } from './facts';
import { Text } from './text';

const UNSEEN = { color: 'transparent' };

/** A dot that ends a line isn't seen. It keeps its place, so that no line changes. */
export function FactText({ children, ...text }: FactTextProps) {
  // As one text: the same dots again are no change.
  const [atEnds, setAtEnds] = useState('');
  const unseen = atEnds.split(' ').map(Number);
  return (
    <Text {...text} onTextLayout={({ nativeEvent }) => setAtEnds(dotsAtEnds(nativeEvent.lines).join(' '))}>
      {children.split(DOT).map((fact, place) => (
        <Fragment key={place}>
          {place > 0 && <Text style={unseen.includes(place) && UNSEEN}>{DOT}</Text>}
          {fact}
        </Fragment>
      ))}
    </Text>
  );
}

/** By their places: the first is 1. */
function dotsAtEnds(lines: readonly { text: string }[]): number[] {
  let dots = 0;
  return lines.flatMap(({ text }) => {
    const line = `${text.trimEnd()} `;
    dots += line.split(DOT).length - 1;
    return line.endsWith(DOT) ? dots : [];
  });
}
