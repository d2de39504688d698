/*
 * Explains in a dialog how to restrict a key, with an introduction, the addresses from
 * `IpAddresses` and numbered steps; it keeps no state, and both the button and the dialog itself
 * close it through `onClose`.
 */
import type { ReactNode } from 'react';
import { IpAddresses } from '#blocks/exchange-keys/IpAddresses';
import { RichText } from '#i18n/RichText';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { Dialog } from '#ui/overlays/Dialog';

/**
 * Shared by the introduction and the steps, whose texts may mark a part with `b`.
 */
const BOLD = { b: (run: ReactNode) => <b className="m">{run}</b> };
/**
 * The order here is the numbering in the list. The names also serve as React keys, so none may
 * appear twice.
 */
const STEPS = ['ipwl.step1', 'ipwl.step2', 'ipwl.step3', 'ipwl.step4'];

interface IpWhitelistGuideProps {
  readonly open: boolean;
  readonly onClose: () => void;
}

/** Guide for restricting a key to the service's IP addresses. */
export function IpWhitelistGuide({ open, onClose }: IpWhitelistGuideProps) {
  const t = useTranslate();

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
      <IpAddresses />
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
