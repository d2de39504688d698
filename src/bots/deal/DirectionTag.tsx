/*
 * Shows a bot's direction as a coloured tag with an explaining tooltip; anything but 'short',
 * including null, is shown as long.
 */
import { useTranslate } from '#i18n/useTranslate';
import { Tag } from '#ui/Tag';

/** Tag that tells long and short bots apart. */
export function DirectionTag({ of: direction }: { readonly of: string | null }) {
  const t = useTranslate();
  const name = direction === 'short' ? 'directionShort' : 'directionLong';
  return (
    <span title={t(`dcaList.row.${name}Tip`)}>
      <Tag tone={direction === 'short' ? 'bear' : 'bull'} outlined>
        {t(`dcaList.row.${name}`)}
      </Tag>
    </span>
  );
}
