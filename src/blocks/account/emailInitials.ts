/** "raka.aditya@example.com" gives "RA"; no address gives nothing. */
export function emailInitials(email = ''): string {
  const [name = ''] = email.split('@');
  return name.slice(0, 2).toUpperCase();
}
