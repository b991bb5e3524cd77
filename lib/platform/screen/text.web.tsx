import { createContext, use, useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';
import { StyleSheet, Text as PlainText, type TextProps } from 'react-native';

const STEP = 0.05;

/** The texts in it are followed by a blank that takes no room: what reads a button's text would get "Teeth3". */
export const TextsApart = createContext(false);

/** The browser's text, which doesn't shrink to fit by itself. */
export function Text({ adjustsFontSizeToFit = false, ...props }: TextProps) {
  const apart = use(TextsApart);
  const text = adjustsFontSizeToFit ? <ShrinkingText {...props} /> : <PlainText {...props} />;
  if (!apart) return text;
  // Within a text, a blank would show.
  return <TextsApart value={false}>{text} </TextsApart>;
}

function ShrinkingText({ minimumFontScale = 0.5, ...text }: TextProps) {
  const element = useRef<HTMLElement | null>(null);
  const { fontSize = 14 } = StyleSheet.flatten(text.style) ?? {};

  const fit = useEffectEvent(() => {
    if (!element.current) return;
    const isCut = text.numberOfLines === 1 ? isTooWide : isTooHigh;
    shrink(element.current, fontSize, minimumFontScale, isCut);
  });

  // After every draw: the text or its style may be other ones.
  useLayoutEffect(() => fit());

  // What comes or goes beside the text leaves it another room. A frame later, as it changes what is observed.
  useEffect(() => {
    const observer = new ResizeObserver(() => requestAnimationFrame(() => fit()));
    if (element.current) observer.observe(element.current);
    return () => observer.disconnect();
  }, []);

  const keep = (host: unknown) => {
    element.current = host instanceof HTMLElement ? host : null;
  };
  return <PlainText {...text} ref={keep} />;
}

type Check = (element: HTMLElement) => boolean;

/** To the fraction: a text that lacks a tenth of a pixel already ends in dots, and `scrollWidth` is rounded. */
const isTooWide: Check = (element) => {
  const text = document.createRange();
  text.selectNodeContents(element);
  const { paddingLeft, paddingRight } = getComputedStyle(element);
  const room = element.getBoundingClientRect().width - parseFloat(paddingLeft) - parseFloat(paddingRight);
  return text.getBoundingClientRect().width > room + 0.01;
};
const isTooHigh: Check = ({ scrollHeight, clientHeight }) => scrollHeight > clientHeight;

function shrink(element: HTMLElement, fontSize: number, minimum: number, isCut: Check): void {
  let scale = 1;
  element.style.fontSize = `${fontSize}px`;
  while (isCut(element) && scale > minimum) {
    scale = Math.max(minimum, scale - STEP);
    element.style.fontSize = `${fontSize * scale}px`;
  }
}
