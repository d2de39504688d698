import type { ReactNode } from 'react';
import { systemInfoQuery } from '#core/data/system';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { toast } from '#core/stores/toastStore';
import { RichText } from '#i18n/RichText';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { CopyButton } from '#ui/CopyButton';
import { Dialog } from '#ui/overlays/Dialog';

const BOLD = { b: (run: ReactNode) => <b className="m">{run}</b> };
const STEPS = ['ipwl.step1', 'ipwl.step2', 'ipwl.step3', 'ipwl.step4'];

interface IpWhitelistGuideProps {
  readonly open: boolean;
  readonly onClose: () => void;
}

/** Guide for restricting a key to the service's IP addresses. */
export function IpWhitelistGuide({ open, onClose }: IpWhitelistGuideProps) {
  const t = useTranslate();
  const { data: system } = useServiceQuery(systemInfoQuery());
  const addresses = (system?.whitelist_ip ?? '')
    .split(',')
    .map((part) => part.trim())
    .filter(Boolean);
  const reportCopied = (isCopied: boolean) =>
    isCopied ? toast.success(t('ipwl.copied')) : toast.error(t('ipwl.copyFailed'));

  return (
    <Dialog
      open={open}
      onClose={onClose}
      title={t('ipwl.title')}
      footer={
        <Button look="primary" onClick={onClose}>
          {t('ipwl.gotIt')}
        </Button>
      }
    >
      <p className="f2">
        <RichText text="ipwl.intro" tags={BOLD} />
      </p>
      <div className="ip-addresses">
        <span className="lab">{t('ipwl.ipLabel')}</span>
        {addresses.length > 0 ? (
          <>
            <ul>
              {addresses.map((address) => (
                <li key={address}>{address}</li>
              ))}
            </ul>
            <CopyButton text={addresses.join('\n')} label={t('ipwl.copyAll')} look="plain" onDone={reportCopied} />
          </>
        ) : (
          <p>{t('ipwl.noIp')}</p>
        )}
      </div>
      <ol className="ip-steps">
        {STEPS.map((step) => (
          <li key={step}>
            <RichText text={step} tags={BOLD} />
          </li>
        ))}
      </ol>
      <p className="mu sm">{t('ipwl.note')}</p>
    </Dialog>
  );
}
