/**
 * Warns that API keys without an IP whitelist will expire, and links to the fix.
 */
export const ipWhitelist = {
  ipwl: {
    title: 'API key tanpa IP whitelist akan kedaluwarsa',
    sub: 'Pasang IP whitelist agar API key Anda tetap aktif.',
    aksi: 'Buka API Keys',
  },
};
