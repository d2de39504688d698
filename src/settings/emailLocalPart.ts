/** "raka.aditya@example.com" gives "raka.aditya". */
export const emailLocalPart = (email = ''): string => email.split('@', 1)[0] || '—';
