/**
 * Labels of the top bar: logo, menu, account and signing out.
 */
export const topNav = {
  logoAria: 'Corvane, to the dashboard',
  primaryNavAria: 'Main navigation',
  toggleMenuAria: 'Menu',
  profileTitle: 'Account',
  noSession: 'Not signed in',
  signOut: 'Sign out',
};
