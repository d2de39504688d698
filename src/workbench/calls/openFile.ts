import { API_ORIGIN } from '#base/settings';
import { readApiError } from '#core/http/apiError';
import { bearer } from '#core/http/httpFetch';

/** The text of a file that screens open by its address. */
export async function openFile(address: string, token: string | null = null): Promise<string> {
  const response = await fetch(address.startsWith('/') ? API_ORIGIN + address : address, { headers: bearer(token) });
  if (!response.ok) throw await readApiError(response);
  return response.text();
}
