/**
 * Supplies the error page texts and short durations. The units are abbreviations without plural
 * forms: n 1 gives "1d", n 3 gives "3d".
 */
export const common = {
  errBoundaryTitle: 'An unexpected error occurred',
  errBoundaryHint: 'Try reloading the page. If it keeps happening, report to support with this screenshot.',
  reloadPage: 'Reload page',
  deviceLocalTime: 'your time zone in Settings',
  days: '{{n}}d',
  hours: '{{n}}h',
  minutes: '{{n}}m',
};
