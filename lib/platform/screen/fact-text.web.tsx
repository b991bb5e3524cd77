import { Fragment } from 'react';
import { Text as PlainText } from 'react-native';

import { DOT, type FactTextProps } from './facts';
import { Text } from './text';

/** Asked before the browser paints, and without making it lay out anything earlier. */
const texts = new ResizeObserver((changes) => {
  for (const { target } of changes) for (const dot of target.children) seeUnlessAtEnd(dot);
});

/** A dot that ends a line isn't seen. It keeps its place, so that no line changes. */
export function FactText({ children, ...text }: FactTextProps) {
  return (
    <Text {...text}>
      {children.split(DOT).map((fact, place) => (
        <Fragment key={place}>
          {place > 0 && (
            // Another text of the same size may break elsewhere, and is looked at anew with its dots.
            <PlainText key={children} ref={watchText}>
              {DOT}
            </PlainText>
          )}
          {fact}
        </Fragment>
      ))}
    </Text>
  );
}

function watchText(dot: unknown): void {
  if (dot instanceof HTMLElement && dot.parentElement) texts.observe(dot.parentElement);
}

function seeUnlessAtEnd(dot: Element): void {
  const fact = dot.nextSibling;
  const start = fact?.nodeType === Node.TEXT_NODE ? fact.textContent!.search(/\S/) : -1;
  if (start < 0 || !(dot instanceof HTMLElement)) return;
  const words = document.createRange();
  words.selectNodeContents(fact!);
  words.setStart(fact!, start);
  const [line] = words.getClientRects();
  const { top, height } = dot.getBoundingClientRect();
  // The letters of one line reach into the next.
  const isAtEnd = line !== undefined && line.top > top + height / 2;
  dot.style.opacity = isAtEnd ? '0' : '';
}
