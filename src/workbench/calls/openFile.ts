import { API_ORIGIN } from '#base/settings';
import { apiErrorOf } from '#core/http/apiError';
import { bearer } from '#core/http/httpFetch';

/** Fetches a file that screens open by its address, and returns its text. */
export async function openFile(address: string, token: string | null = null): Promise<string> {
  const response = await fetch(address.startsWith('/') ? API_ORIGIN + address : address, { headers: bearer(token) });
  if (!response.ok) throw await apiErrorOf(response);
  return response.text();
}
