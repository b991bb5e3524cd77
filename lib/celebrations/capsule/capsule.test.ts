/*
 * Checks that saving an answer either adds it to the stored ones or fails and changes nothing.
 */
import { keyValueStore } from '@/platform/database/key-value-store';

import { readCapsule, saveCapsule } from './capsule';

test('an answer that can’t join the others fails, and leaves them alone', async () => {
  await saveCapsule('vera', 1, ' Joy \n');
  for (const operation of ['get', 'set'] as const) {
    jest.spyOn(keyValueStore, operation).mockRejectedValueOnce(new Error('broken'));
    await expect(saveCapsule('vera', 2, 'Lost')).rejects.toThrow('broken');
  }
  await saveCapsule('vera', 3, 'Her brother');
  expect(await readCapsule('vera')).toEqual({ 1: 'Joy', 3: 'Her brother' });

  // Cut off in the middle, this can't be parsed. The save must reject, and the stored text must
  // stay exactly as it was.
  await keyValueStore.set('pref:capsule:leo', '{"1":"Half of it');
  await expect(saveCapsule('leo', 2, 'New')).rejects.toThrow();
  expect(await keyValueStore.get('pref:capsule:leo')).toBe('{"1":"Half of it');
});
