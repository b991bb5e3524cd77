/*
 * Deletes two of three invitations in quick succession against a mocked server that is slow to
 * delete, and expects both rows to go and the third to stay.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import { InApp } from '@tests/in-app';
import { openDiary } from '@tests/open-diary';

import { InvitesSection } from './invites-section';

/** The addresses of the invitations that the server has. */
let mockInvited: string[];

jest.mock('../account/require-backend', () => ({ requireBackend: async () => ({}) }));
jest.mock('./invites', () => ({
  // The address doubles as the id that `deleteInvite` filters by. An expired invitation is deleted
  // without being revoked first, so the mock needs no `revokeInvite`.
  listFamilyInvites: async () => mockInvited.map((email) => ({ id: email, email, status: 'expired' })),
  async deleteInvite(_: unknown, id: string) {
    // The delay keeps the first deletion running when the second button is pressed.
    await new Promise((resolve) => setTimeout(resolve, 20));
    mockInvited = mockInvited.filter((email) => email !== id);
  },
}));

test('an invitation is deleted while the server still deletes the one before', async () => {
  mockInvited = ['eva@example.com', 'leo@example.com', 'ona@example.com'];
  const { db } = await openDiary();
  await render(
    <InApp db={db}>
      <InvitesSection familyId="family" createCode={async () => ''} />
    </InApp>,
  );
  const [eva, leo] = await screen.findAllByRole('button', { name: 'Delete invitation' });
  await fireEvent.press(eva!);
  await fireEvent.press(leo!);
  await waitFor(() => expect(screen.queryByText('eva@example.com')).toBeNull());
  await waitFor(() => expect(screen.queryByText('leo@example.com')).toBeNull());
  expect(screen.getByText('ona@example.com')).toBeOnTheScreen();
});
