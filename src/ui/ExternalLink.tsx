import type { ComponentProps } from 'react';

interface ExternalLinkProps extends Omit<ComponentProps<'a'>, 'href' | 'target' | 'rel'> {
  /** Whatever the service gives as an address. Only one of the web becomes a link. */
  readonly href: string | null | undefined;
}

/** Leads out of the application, in a new tab that knows nothing of it. */
export function ExternalLink({ href, ...rest }: ExternalLinkProps) {
  const address = /^https?:\/\/[^\s/]/i.test(href ?? '') && href;
  return <a {...rest} {...(address && { href: address, target: '_blank', rel: 'noopener noreferrer' })} />;
}
