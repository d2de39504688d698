import { at, parseJson } from '#base/jsonText';
import { API_ORIGIN } from '#base/settings';
import { wordsOf } from '#core/http/wordsOf';
import { nativeBuildNumber } from '#core/phone/nativeBuildNumber';

export interface AppUpdate {
  readonly version: string;
  readonly code: string;
  /** Address of the download. */
  readonly address: string;
}

/** Finds a newer phone application than the installed one. Null if there is none. */
export async function findAppUpdate(signal: AbortSignal): Promise<AppUpdate | null> {
  const [build, response] = await Promise.all([
    nativeBuildNumber(),
    fetch(`${API_ORIGIN}/api/apk-versi`, { credentials: 'omit', signal }),
  ]);
  const answer = response.ok && build > 0 ? parseJson(await response.text()) : null;
  const [version, code] = [wordsOf(at(answer, 'versi')), at(answer, 'kode_versi')];
  const address = wordsOf(at(answer, 'unduh_url'));
  if (!at(answer, 'tersedia') || version === null || address === null || !(Number(code) > build)) return null;
  const { protocol, href } = new URL(address, API_ORIGIN);
  // An address with another protocol could run a script in this page.
  return /^https?:$/.test(protocol) ? { version, code: String(code), address: href } : null;
}
