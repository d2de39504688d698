import { useTranslate } from '#i18n/useTranslate';
import { Tag } from '#ui/Tag';

/** Warns that a bot trades on another account than new ones on its exchange. */
export function OtherAccount({ name }: { readonly name: string }) {
  const t = useTranslate();
  const account = t(name);
  return (
    <span title={t('botMode.chipTip', { account })}>
      <Tag tone="warn">{account}</Tag>
    </span>
  );
}
