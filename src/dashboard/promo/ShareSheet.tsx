/*
 * Offers the user's invitation link through the device's own share menu, links to other services,
 * mail and the clipboard. The link and texts are built from `referral` on each render, and the
 * ways to share differ in how they take them. The copying buttons go through `copy`, which sets
 * `copied`; that swaps the button's icon for a check mark until a timer resets it. The device's
 * menu is offered just where the browser has `navigator.share`.
 */
import { Link, Tag } from 'lucide-react';
import type { ReactNode } from 'react';
import { useEffect, useState } from 'react';
import { copyText } from '#base/copyText';
import { REFERRAL_LINK_PREFIX } from '#core/format/referralLink';
import { toast } from '#core/stores/toastStore';
import { useTranslate } from '#i18n/useTranslate';
import type { ReferralSummary } from '#records/referral';
import { Button } from '#ui/Button';
import { Dialog } from '#ui/overlays/Dialog';
import {
  CheckIcon,
  FacebookIcon,
  InstagramIcon,
  MailIcon,
  ShareIcon,
  TelegramIcon,
  WhatsAppIcon,
  XIcon,
} from '#ui/shareIcons';

const COPIED_MS = 1_800;
/**
 * The keys are also the possible values of `copied`, so a new kind of copy needs its message here.
 */
const COPIED = {
  code: 'referralCard.tandaKode',
  link: 'referralCard.tandaTautan',
  instagram: 'referralCard.tandaPesan',
};

/**
 * Encodes the values, so that a line break or an `&` in the message stays inside its parameter.
 * Spaces become plus signs: `{ text: 'a b' }` gives `?text=a+b`.
 */
const withQuery = (address: string, query: Record<string, string>) => `${address}?${new URLSearchParams(query)}`;

/** Spaces are encoded as %20, because many mail programs show a plus sign as it is. */
const mailTo = (subject: string, body: string) =>
  `mailto:?subject=${encodeURIComponent(subject)}&body=${encodeURIComponent(body)}`;

interface ShareSheetProps {
  readonly referral: ReferralSummary;
  readonly open: boolean;
  readonly onClose: () => void;
}

/** Ways to share the user's invitation link. */
export function ShareSheet({ referral, open, onClose }: ShareSheetProps) {
  const t = useTranslate();
  const { code, diskon_referee_pct: discount, jumlah_diajak: invited } = referral;
  const [copied, setCopied] = useState<keyof typeof COPIED | null>(null);
  // Copying something else within the time clears the old timer, so the new check mark gets its
  // full 1.8 seconds.
  useEffect(() => {
    if (!copied) return;
    const timer = setTimeout(() => setCopied(null), COPIED_MS);
    return () => clearTimeout(timer);
  }, [copied]);

  // The code is encoded for the address here, while the button for the code copies it as it is.
  const link = REFERRAL_LINK_PREFIX + encodeURIComponent(code);
  const message = `${t('referralCard.pesanBagikan')} ${t('referralCard.pesanGratis')}`;
  // For ways that take a single text, such as WhatsApp, mail and Instagram. Telegram and X get the
  // link in a field of its own, so they take `message`, which would otherwise repeat it.
  const whole = `${message}\n${link}`;

  // The check mark and the success notice wait for the result of `copyText`. A failed copy shows
  // an error notice and leaves `copied` as it was.
  async function copy(text: string, kind: keyof typeof COPIED): Promise<void> {
    if (await copyText(text)) {
      setCopied(kind);
      toast.success(t(COPIED[kind]), { durationMs: 2_600 });
    } else toast.error(t('referralCard.gagalSalin'), { durationMs: 4_000 });
  }
  const elsewhere = [
    { name: 'Telegram', Drawn: TelegramIcon, href: withQuery('https://t.me/share/url', { url: link, text: message }) },
    { name: 'WhatsApp', Drawn: WhatsAppIcon, href: withQuery('https://wa.me/', { text: whole }) },
    { name: 'X', Drawn: XIcon, href: withQuery('https://x.com/intent/tweet', { text: message, url: link }) },
    {
      name: 'Facebook',
      Drawn: FacebookIcon,
      href: withQuery('https://www.facebook.com/sharer/sharer.php', { u: link }),
    },
  ];
  return (
    <Dialog
      open={open}
      onClose={onClose}
      title={t('referralCard.bagikanJudul')}
      footer={<Button onClick={onClose}>{t('ui.close')}</Button>}
    >
      <div className="share-ways">
        {'share' in navigator && (
          <Way
            name={t('referralCard.lewatPerangkat')}
            onPress={() => navigator.share({ title: 'Corvane', text: message, url: link }).catch(() => {})}
          >
            <ShareIcon className="br" />
          </Way>
        )}
        {elsewhere.map(({ name, Drawn, href }) => (
          <a key={name} href={href} target="_blank" rel="noopener noreferrer" title={name} aria-label={name}>
            <Drawn />
          </a>
        ))}
        <Way
          name={t('referralCard.instagramLabel')}
          onPress={async () => {
            // The Instagram address takes no text here, so the message goes to the clipboard for
            // the user to paste.
            await copy(whole, 'instagram');
            // Opens even if `copy` reported a failure, because that does not throw.
            window.open('https://www.instagram.com/', '_blank', 'noopener,noreferrer');
          }}
        >
          {copied === 'instagram' ? <CheckIcon /> : <InstagramIcon />}
        </Way>
        <a
          href={mailTo(t('referralCard.surelJudul'), whole)}
          title={t('referralCard.surel')}
          aria-label={t('referralCard.surel')}
        >
          <MailIcon />
        </a>
        <Way name={t('referralCard.salinTautan')} onPress={() => copy(link, 'link')}>
          {copied === 'link' ? <CheckIcon /> : <Link size={20} />}
        </Way>
        <Way name={t('referralCard.salinKode', { kode: code })} onPress={() => copy(code, 'code')}>
          {copied === 'code' ? <CheckIcon /> : <Tag size={20} />}
        </Way>
      </div>
      {Number(discount) > 0 && <p>{t('referralCard.subDiskon', { pct: Number(discount) })}</p>}
      {invited > 0 && <p className="mu">{t('referralCard.sudahDiajak', { n: invited })}</p>}
      <p className="mono share-link" title={link}>
        {link}
      </p>
    </Dialog>
  );
}

interface WayProps {
  readonly name: string;
  readonly onPress: () => void;
  readonly children: ReactNode;
}

/**
 * The children are just icons, so `name` serves both as the tooltip and as the name for screen
 * readers.
 */
const Way = ({ name, onPress, children }: WayProps) => (
  <button type="button" title={name} aria-label={name} onClick={onPress}>
    {children}
  </button>
);
