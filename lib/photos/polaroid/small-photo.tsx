import { Image, type ImageProps } from 'react-native';

export interface PhotoProps extends Pick<ImageProps, 'style'> {
  uri: string;
}

/** A phone reads it no larger than it is shown: a wall of camera photos wouldn't fit into its memory. */
export function SmallPhoto({ uri, style }: PhotoProps) {
  return <Image source={{ uri }} resizeMethod="resize" style={style} />;
}
