import { uuidFromKey } from './uuid-from-key';

// Stored on phones and on the backend: a failure here is a fault of the code, never of the table.
test.each([
  ['abc', '1a47e90b-bdd5-494d-9875-6287629f5995'],
  ['', '811c9dc5-0100-4193-9e37-79b985ebca6b'],
])('the id of "%s" never changes', (key, id) => {
  expect(uuidFromKey(key)).toBe(id);
});
