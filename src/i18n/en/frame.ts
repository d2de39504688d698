export const frame = {
  nothingYet: 'Nothing here yet',
  opening: 'Opening Corvane…',
  screenUnavailable: 'This page can’t be loaded',
};
