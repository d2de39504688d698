import { useTranslate } from '#i18n/useTranslate';
import { CopyButton } from '#ui/CopyButton';

/** Recovery codes, and a button that copies them. One press on a code selects them all. */
export function Codes({ codes }: { readonly codes: readonly string[] }) {
  const t = useTranslate();
  return (
    <>
      <ul className="recovery-codes mono">
        {codes.map((code) => (
          <li key={code}>{code}</li>
        ))}
      </ul>
      <CopyButton text={codes.join('\n')} label={t('account.copyCodes')} look="plain" />
    </>
  );
}
