/**
 * Texts for the sidebar list of pairs: search, watchlist stars, and separate notes for loading,
 * failure, an empty watchlist and a filter without matches. oldFigures is for a list that still
 * shows figures while no new prices come in.
 */
export const pairs = {
  openSidebar: 'Open the sidebar',
  closeSidebar: 'Close the sidebar',
  viewPopular: 'Popular',
  searchPairPlaceholder: 'Search a pair',
  openPair: 'Open the chart of {{pair}}',
  starAdd: 'Add to the watchlist',
  starRemove: 'Remove from the watchlist',
  loadingPairs: 'Loading pairs…',
  errorLoadPairs: 'Failed to load pair list. Try again shortly.',
  watchlistEmpty: 'Your watchlist is empty. Open the Popular or Top Movers tab, then click ☆ on a pair to add it.',
  noPairMatch: 'No pair matches the filter.',
  oldFigures: 'No new prices are coming in. The figures in this list may be old.',
};
