import { ExchangeLogoImage, type ExchangeLogoProps } from './ExchangeLogoImage';

/** Stands beside the exchange's name, and is silent for screen readers. */
export function ExchangeLogo(props: ExchangeLogoProps) {
  return <ExchangeLogoImage key={props.slug} {...props} />;
}
