/**
 * Describes the probed state of the exchanges, including the cases of no probe at all and none for
 * one exchange. The footnote explains Degraded and Drift, so it must use the same words as the
 * state labels.
 */
export const exchHealthLane = {
  loading: 'Loading the state of the exchanges…',
  loadError: 'The state of the exchanges could not be loaded.',
  probeInterval: 'probed regularly',
  emptyState: 'No exchange has been probed yet.',
  lastUpdate: 'Updated {{time}}',
  neverProbed: 'Never probed',
  usersReady: 'users ready',
  footNote:
    '<b>Degraded</b> means slow or failing at times, <b>Drift</b> that the exchange’s answers have changed form.',
};
