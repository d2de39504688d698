import type { ComponentProps } from 'react';

interface ExternalLinkProps extends Omit<ComponentProps<'a'>, 'href' | 'target' | 'rel'> {
  /** Address from the service. Anything but http and https is shown without a link. */
  readonly href: string | null | undefined;
}

/** Leads out of the application, in a new tab that has no access to it. */
export function ExternalLink({ href, ...rest }: ExternalLinkProps) {
  const address = /^https?:\/\/[^\s/]/i.test(href ?? '') && href;
  return <a {...rest} {...(address && { href: address, target: '_blank', rel: 'noopener noreferrer' })} />;
}
