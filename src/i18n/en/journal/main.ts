export const main = {
  main: {
    title: 'Journal',
    subtitle: 'Every result, and what made it',
    weekLabel: 'Week {{week}} · {{range}} {{year}}',
    ytdLabel: '{{year}} so far',
    yearLabel: '{{year}}',
  },
};
