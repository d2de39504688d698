import type { ComponentProps } from 'react';
import { PRODUCT_SITE } from '#base/settings';
import { useTranslate } from '#i18n/useTranslate';
import { ExternalLink } from './ExternalLink';

interface SiteLinkProps extends Omit<ComponentProps<typeof ExternalLink>, 'href'> {
  /** Name of the page. With "Href" behind it, it is the text key of its address in the user's language. */
  readonly page: string;
}

/** Leads to a page of the product's website. */
export function SiteLink({ page, ...rest }: SiteLinkProps) {
  const t = useTranslate();
  return <ExternalLink {...rest} href={PRODUCT_SITE + t(`foot.${page}Href`)} />;
}
