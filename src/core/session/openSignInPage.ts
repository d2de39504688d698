import { currentPlace, openPage } from '#base/address';

/** What a link in an e-mail leads to works once, so nobody is led back there. */
const LEADS_BACK = ['/', '/settings'];

/** Starts the application anew on the sign-in page, which brings the user back to where they are. */
export function openSignInPage(): void {
  const { path, query } = currentPlace();
  const here = query.size > 0 ? `${path}?${query}` : path;
  openPage(LEADS_BACK.includes(path) && here !== '/' ? `/login?next=${encodeURIComponent(here)}` : '/login');
}
