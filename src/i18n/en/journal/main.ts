/**
 * Titles the journal and its periods, and handles a stored text that differs from the one being
 * edited: saving replaces it, useStored takes it over.
 */
export const main = {
  main: {
    title: 'Journal',
    subtitle: 'Every result, and what made it',
    weekLabel: 'Week {{week}}, {{year}} · {{range}}',
    ytdLabel: '{{year}} so far',
    yearLabel: '{{year}}',
    storedElsewhere: 'Something else is stored here. Saving replaces it.',
    useStored: 'Use that',
    storedText: 'Stored: “{{text}}”',
  },
};
