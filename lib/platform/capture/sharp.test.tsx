/*
 * Renders a drawing inside two nested magnifiers and checks the bitmap size handed to the native
 * element.
 */
import { render, screen } from '@testing-library/react-native';
import { PixelRatio } from 'react-native';

import { Magnified, SharpSvg } from './sharp';

// Nested factors multiply: 2 × 1.5 = 3, so 40 × 20 becomes 120 × 60. For 360 × 360 the area caps
// the zoom at √(2160 × 3840 / 360²) / 2 = 4, hence 1440.
test.each([
  ['as it is laid out', [1, 1], [40, 20], [40, 20]],
  ['pinched, on a card that is exported', [2, 1.5], [40, 20], [120, 60]],
  ['shrunk', [0.5, 1], [40, 20], [40, 20]],
  ['up to its last fraction', [1, 1], [247.5, 440], [248, 440]],
  ['no longer than a bitmap may be', [9, 1], [64, 512], [256, 2048]],
  ['no larger than a bitmap may be', [9, 1], [360, 360], [1440, 1440]],
] as const)('a drawing is painted %s', async (_, [card, element], [width, height], [bbWidth, bbHeight]) => {
  jest.spyOn(PixelRatio, 'get').mockReturnValue(2);
  await render(
    <Magnified by={card}>
      <Magnified by={element}>
        <SharpSvg width={width} height={height} />
      </Magnified>
    </Magnified>,
  );
  const [canvas] = screen.container.queryAll(({ props }) => 'bbWidth' in props);
  expect(canvas?.props).toMatchObject({ bbWidth, bbHeight, vbWidth: width, vbHeight: height });
});
