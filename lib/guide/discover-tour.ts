/** The place of the guided tour, over all screens. Silent until there are tours. Mounted once. */
export function DiscoverTour() {
  return null;
}
