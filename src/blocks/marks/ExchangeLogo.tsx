import { ExchangeLogoImage, type ExchangeLogoProps } from './ExchangeLogoImage';

/** Logo for use beside the name of an exchange. Screen readers skip it. */
export function ExchangeLogo(props: ExchangeLogoProps) {
  return <ExchangeLogoImage key={props.slug} {...props} />;
}
