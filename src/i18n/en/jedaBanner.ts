/**
 * Tells that entries are paused, with a different title when the emergency stop is the cause.
 */
export const jedaBanner = {
  title: 'Trading is paused.',
  titleEmergency: 'The emergency stop is active.',
  body: 'No new entries until you resume. Grid and DCA bots keep running.',
  cta: 'Resume',
};
