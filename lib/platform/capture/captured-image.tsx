import { useLayoutEffect, useRef } from 'react';
import { type HostInstance, Image, type ImageProps } from 'react-native';

import { painted } from './painted';

const PATIENCE = 15_000;
const LOOK_EVERY = 50;
/** A phone reads a photo no larger than its view, and an export is up to three times the size of its card. */
const HEADROOM = 3;

/** The photos that aren't drawn: all others are. */
const missing = new Map<HostInstance, 'loading' | 'failed'>();

interface CapturedImageProps extends Omit<ImageProps, 'source' | 'onError'> {
  uri: string;
  /** Shows something else in its place. Without this, nothing can be captured while it can't be read. */
  onUnreadable?: () => void;
  /** After so long without a word of its load, it counts as drawn. */
  assumedAfter?: number;
}

/** A photo on a view that may be captured. The capture waits for it, so that no picture has a hole in its place. */
export function CapturedImage({ uri, assumedAfter, onUnreadable, onLoad, ...props }: CapturedImageProps) {
  const image = useRef<HostInstance>(null);

  useLayoutEffect(() => {
    const view = image.current;
    if (!view) return;
    missing.set(view, 'loading');
    const assume = () => missing.get(view) === 'loading' && missing.delete(view);
    const timer = assumedAfter === undefined ? undefined : setTimeout(assume, assumedAfter);
    return () => {
      clearTimeout(timer);
      missing.delete(view);
    };
  }, [uri, assumedAfter]);

  return (
    <Image
      fadeDuration={0}
      resizeMethod="resize"
      resizeMultiplier={HEADROOM}
      {...props}
      ref={image}
      source={{ uri }}
      onLoad={(event) => {
        if (image.current) missing.delete(image.current);
        onLoad?.(event);
      }}
      onError={() => {
        if (onUnreadable) onUnreadable();
        else if (image.current) missing.set(image.current, 'failed');
      }}
    />
  );
}

/** Resolves once every `CapturedImage` inside of the view is drawn. */
export async function photosShown(view: HostInstance): Promise<void> {
  for (let waited = 0; ; waited += LOOK_EVERY) {
    const states = [...missing].filter(([image]) => view.contains(image)).map(([, state]) => state);
    if (states.length === 0) return waited > 0 ? painted() : undefined;
    if (states.includes('failed') || waited >= PATIENCE) throw new Error('A photo could not be read');
    await new Promise((resolve) => setTimeout(resolve, LOOK_EVERY));
  }
}
