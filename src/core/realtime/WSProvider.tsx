import { type ReactNode, useEffect } from 'react';
import { getPrivateSocket } from './privateSocket';

/** Keeps the private socket open for as long as it is shown. */
export function WSProvider({ children }: { readonly children: ReactNode }) {
  useEffect(() => getPrivateSocket().start(), []);
  return children;
}
