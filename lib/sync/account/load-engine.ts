/** Like the client, the engine is read only after the first screen, and only for somebody who is signed in. */
export async function loadEngine() {
  const [runs, familyData, deletion] = await Promise.all([
    import('../engine/sync-once'),
    import('../engine/family-data'),
    import('../engine/delete-account'),
  ]);
  return { ...runs, ...familyData, ...deletion };
}
