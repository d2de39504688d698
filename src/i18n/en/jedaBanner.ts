export const jedaBanner = {
  title: 'All bots are paused.',
  titleEmergency: 'The emergency stop is active.',
  body: 'No new entries until you resume.',
  cta: 'Resume',
  confirmTitle: 'Resume all bots?',
  confirmBody: 'Bots may open new positions again.',
  confirmYes: 'Yes, resume',
};
