/** Two letters for an email address: "raka.aditya@example.com" gives "RA". Empty without an address. */
export function emailInitials(email = ''): string {
  const [name = ''] = email.split('@');
  return name.slice(0, 2).toUpperCase();
}
