/*
 * Edits where referral earnings are paid out: a kind of payout and the details that this kind
 * needs. The values come from the stored destination until the first change, and from a local
 * draft after it. The fields of the current kind decide which inputs appear, what must be filled
 * in and what is sent. A successful save drops the draft, so that the card follows the stored
 * destination again.
 */
import { useState } from 'react';
import { RefusalNote } from '#blocks/refusal/RefusalNote';
import { setPayoutDestinationMutation } from '#core/data/referral';
import { formatMoment } from '#core/format/ages';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { useTranslate } from '#i18n/useTranslate';
import type { PayoutDestination, PayoutKind, PayoutTarget } from '#records/referral';
import type { IsoTime } from '#records/units';
import { Button } from '#ui/Button';
import { Field } from '#ui/Field';
import { Form } from '#ui/Form';
import { Segmented } from '#ui/Segmented';
import { SettingsCard } from '#ui/SettingsCard';
import { SettingsField } from '#ui/SettingsField';

const KINDS = [
  { value: 'kripto', label: 'referral.kindCrypto' },
  { value: 'bank', label: 'referral.kindBank' },
  { value: 'ewallet', label: 'referral.kindEwallet' },
] as const;

interface TargetField {
  /**
   * Key under which the text is stored and sent, so it has to match the record and not the label.
   */
  readonly name: keyof PayoutTarget['detail'];
  readonly label: string;
}

/**
 * Inputs for each kind, in the order shown. All fields of a kind are required, because `canSave`
 * asks for text in each of them.
 */
const PAYOUT_DESTINATION_FIELDS: Readonly<Record<PayoutKind, readonly TargetField[]>> = {
  kripto: [
    { name: 'jaringan', label: 'referral.destNetwork' },
    { name: 'alamat', label: 'referral.destAddress' },
  ],
  bank: [
    { name: 'bank', label: 'referral.kindBank' },
    { name: 'nomor', label: 'referral.destAccountNo' },
    { name: 'atas_nama', label: 'referral.destHolder' },
  ],
  ewallet: [
    { name: 'provider', label: 'referral.destProvider' },
    { name: 'nomor', label: 'referral.destPhone' },
  ],
};

/**
 * Stored details for a kind of payout. Others are ignored: bank accounts and e-wallets both have a field `nomor`, with
 * different meanings.
 */
const storedTarget = (stored: Partial<PayoutDestination>, jenis: PayoutKind): PayoutTarget => ({
  jenis,
  detail: (stored.jenis === jenis && stored.detail) || {},
});

interface DestinationCardProps {
  readonly stored: Partial<PayoutDestination>;
  /** Null unless payouts are locked. */
  readonly coolingUntil: IsoTime | null;
}

/**
 * Form for the payout destination. From the first change on it is one draft, so that a late answer or a change from
 * another tab never mixes with it.
 */
export function DestinationCard({ stored, coolingUntil }: DestinationCardProps) {
  const t = useTranslate();
  const { run, pending, error } = useServiceMutation(setPayoutDestinationMutation);
  // Null until the first change. Choosing a kind replaces the whole draft, so details typed for
  // another kind are dropped, and choosing the stored kind brings its stored details back.
  const [draft, setDraft] = useState<PayoutTarget | null>(null);
  const { jenis, detail } = draft ?? storedTarget(stored, stored.jenis ?? 'kripto');
  // A stored kind that the table lacks gets the crypto fields, so that the `map` below still has a
  // list.
  const fields = PAYOUT_DESTINATION_FIELDS[jenis] ?? PAYOUT_DESTINATION_FIELDS.kripto;
  // Holds only the fields of the current kind, so other keys in `detail` are not sent. A missing
  // detail stays undefined and counts as not filled in.
  const filled = fields.map(({ name }) => [name, detail[name]?.trim()] as const);

  const { detail: saved } = storedTarget(stored, jenis);
  // At least one text must differ from the stored one. If only `nomor` is edited and is stored as
  // `123`, then `123 ` is equal after trimming and can't be saved, but `1234` can. For a kind
  // other than the stored one `saved` is empty, so filling in all fields is enough.
  const canSave = filled.every(([, text]) => text) && filled.some(([name, text]) => text !== saved[name]);

  // Each edit creates a new draft object. Comparing with the submitted one keeps text that was
  // typed while the request was running; without it, success would throw that text away.
  const save = () =>
    run(
      { jenis, detail: Object.fromEntries(filled) },
      { onSuccess: () => setDraft((now) => (now === draft ? null : now)) },
    );
  return (
    <SettingsCard title={t('referral.destTitle')}>
      <p className="hint">{t('referral.destBody')}</p>
      <Form onSubmit={save}>
        <SettingsField label={t('referral.destKind')}>
          {(control) => (
            <Segmented
              {...control}
              segments={KINDS.map(({ value, label }) => ({ value, label: t(label) }))}
              value={jenis}
              onChange={(kind) => setDraft(storedTarget(stored, kind))}
            />
          )}
        </SettingsField>
        {fields.map(({ name, label }) => (
          <SettingsField key={`${jenis} ${name}`} label={t(label)}>
            <Field
              label={t(label)}
              maxLength={120}
              autoComplete="off"
              value={detail[name] ?? ''}
              onChange={({ target }) => setDraft({ jenis, detail: { ...detail, [name]: target.value } })}
            />
          </SettingsField>
        ))}
        <div className="save">
          <Button type="submit" disabled={!canSave} busy={pending}>
            {t('ui.save')}
          </Button>
          {coolingUntil && (
            <span className="hint">{t('referral.destCooling', { sampai: formatMoment(coolingUntil) })}</span>
          )}
        </div>
      </Form>
      <RefusalNote error={error} />
    </SettingsCard>
  );
}
