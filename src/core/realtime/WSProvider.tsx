import { type ReactNode, useEffect } from 'react';
import { getPrivateSocket } from './privateSocket';

/** Keeps the private socket open while it is mounted. */
export function WSProvider({ children }: { readonly children: ReactNode }) {
  useEffect(() => getPrivateSocket().start(), []);
  return children;
}
