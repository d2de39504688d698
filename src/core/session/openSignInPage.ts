import { currentPlace, openPage } from '#base/address';

/** Pages to which a sign-in leads back. Links in e-mails work only once, so their pages are left out. */
const LEADS_BACK = ['/', '/settings'];

/** Loads the sign-in page, which then leads the user back to the current place. */
export function openSignInPage(): void {
  const { path, query } = currentPlace();
  const here = query.size > 0 ? `${path}?${query}` : path;
  openPage(LEADS_BACK.includes(path) && here !== '/' ? `/login?next=${encodeURIComponent(here)}` : '/login');
}
