/**
 * Words the frame around the pages: start, refresh, failed loading and the jump links. toContent
 * lets keyboard users pass over the navigation.
 */
export const frame = {
  opening: 'Opening Corvane…',
  refreshing: 'Refreshing…',
  screenUnavailable: 'This page can’t be loaded',
  englishUnavailable: 'The English texts can’t be loaded',
  toDashboard: 'Go to the dashboard',
  notices: 'Notices',
  shortcuts: 'Shortcuts',
  toContent: 'To the content',
};
