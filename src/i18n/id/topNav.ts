/**
 * Indonesian labels for the top navigation, its account menu and a missing session.
 */
export const topNav = {
  logoAria: 'Corvane, ke dashboard',
  primaryNavAria: 'Navigasi utama',
  toggleMenuAria: 'Menu',
  profileTitle: 'Akun',
  noSession: 'Tidak ada sesi',
  signOut: 'Keluar',
};
