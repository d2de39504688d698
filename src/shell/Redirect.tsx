import { useEffect, useRef } from 'react';
import { goTo, type Move } from '#base/address';

/** Leads to another place. Back does not return here. */
export function Redirect({ to }: { readonly to: Move }) {
  const target = useRef(to);
  useEffect(() => goTo(target.current, 'replace'), []);
  return null;
}
