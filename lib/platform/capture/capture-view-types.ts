import type { HostInstance } from 'react-native';

interface CaptureOptions {
  /** What is transparent turns black in a JPEG. */
  format: 'jpg' | 'png';
  /** In pixels of the file. */
  width: number;
  /** Follows the view's proportions, unless given. */
  height?: number;
  /** Of a JPEG, up to 1, which it is unless given. */
  quality?: number;
}

/**
 * Draws a view into a temporary file and gives its address: all of the view, also what is scrolled away or off the
 * screen. The view needs `collapsable={false}`. Waits for each `CapturedImage` in it, and fails if one can't be read.
 *
 * A phone draws the view at the size at which it is laid out, and scales that.
 */
export type CaptureView = (view: HostInstance, options: CaptureOptions) => Promise<string>;
