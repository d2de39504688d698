/**
 * Labels of the settings: help, licences and signing out. ossChartLine ends in a colon, as what
 * draws the charts comes after it.
 */
export const settingsScreen = {
  title: 'Settings',
  needHelp: 'Need help?',
  documentation: 'Documentation',
  contactSupport: 'Contact support',
  ossLicenses: 'Open-source licences',
  ossChartLine: 'Charts are drawn with:',
  signOut: 'Sign out',
};
