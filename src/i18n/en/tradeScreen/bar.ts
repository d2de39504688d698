/**
 * Labels of the trade and chart tabs, the menu and the notifications.
 */
export const bar = {
  tabTrade: 'Trade',
  tabChart: 'Chart',
  mmMenu: 'Menu',
  mmNotif: 'Notifications',
};
