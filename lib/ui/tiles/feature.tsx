import type { Href } from 'expo-router';
import type { ReactNode } from 'react';

import { TileBase } from './tile-base';
import { TileHead, type TileHeadProps } from './tile-head';

interface FeatureProps extends Omit<TileHeadProps, 'arrow' | 'children'> {
  href: Href;
  /** Below the head. */
  children?: ReactNode;
}

/** A tile that shows something of the screen behind it. */
export function Feature({ href, children, ...head }: FeatureProps) {
  return (
    <TileBase kind={head.kind} href={href} label={head.title} value={head.subtitle}>
      <TileHead {...head} arrow />
      {children}
    </TileBase>
  );
}
