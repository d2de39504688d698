export const frame = {
  nothingYet: 'Nothing here yet',
  opening: 'Opening Corvane…',
  refreshing: 'Refreshing…',
  screenUnavailable: 'This page can’t be loaded',
  toDashboard: 'Go to the dashboard',
  notices: 'Notices',
};
