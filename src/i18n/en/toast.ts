/**
 * Labels for screen readers: the region of notifications, and the button that dismisses one.
 */
export const toast = {
  region_aria: 'Notifications',
  dismiss_aria: 'Dismiss notification',
};
