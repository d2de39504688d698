/*
 * Lets the user set up a practice order and place it. Type, prices, sizes and leverage live in the
 * practice store, where the chart's lines and the bar use the same draft; the form itself keeps
 * just the side and its messages. Each number field goes through `useTypedNumber`, which joins the
 * typed text to the stored value and writes changes back. A submit hands side and type to
 * `placePracticeOrder`, whose answer is a reason for refusal or null. The answers of the line
 * buttons end in the same message.
 */
import { ArrowDownRight, ArrowUpRight } from 'lucide-react';
import { useState } from 'react';
import { useStore } from 'zustand';
import { useShallow } from 'zustand/react/shallow';
import { PriceField } from '#blocks/prices/PriceField';
import { placePracticeOrder, practiceDraft } from '#chart-tools/practice/practiceOrder';
import { useRefusal } from '#chart-tools/practice/useRefusal';
import { practiceStore } from '#core/stores/practiceStore';
import type { PracticeOrder } from '#engines/practice/practiceAccount';
import { useTranslate } from '#i18n/useTranslate';
import type { Direction } from '#records/units';
import { FieldFrame } from '#ui/FieldFrame';
import { Select } from '#ui/overlays/Select';
import { Segmented } from '#ui/Segmented';
import { Slider } from '#ui/Slider';
import { LineButton } from './LineButton';
import { PracticeSubmit } from './PracticeSubmit';
import { practiceLineToggles } from './practiceLineToggles';
import { type TypedNumber, useTypedNumber } from './useTypedNumber';

/**
 * `ok` selects both the colour and the role: a note is announced as a status, a refusal as an
 * alert.
 */
interface Message {
  readonly ok: boolean;
  readonly teks: string;
}

/**
 * Passes null through, so that `??` can fall back to the note when there is no refusal.
 */
const practiceError = (teks: string | null): Message | null => (teks === null ? null : { ok: false, teks });

/**
 * Gives the parts of a typed number the names that `PriceField` expects, so that they can be
 * spread into it.
 */
const fieldOf = ({ market, text, type }: TypedNumber) => ({ market, value: text, onChange: type });

/** Order form of the practice account. Its prices are also lines on the chart, and both change together. */
export function PracticeOrderForm() {
  const t = useTranslate();
  // Only the actions are taken here, which needs no subscription.
  const { setDraft, setOrderSettings } = practiceStore.getState();
  // The draft is compared field by field, so a new object with equal values doesn't render the
  // form again.
  const { tipeOrder, leverage, modeQty, ...numbers } = useStore(practiceStore, useShallow(practiceDraft));
  // Kept in this form and not in the store, so it is independent of the side chosen in the bar.
  const [side, setSide] = useState<Direction>('long');
  const [refusal, setRefusal] = useRefusal(side);
  const [note, setNote] = useState<string | null>(null);
  // A refusal comes before a note if both are set.
  const message = practiceError(refusal) ?? (note === null ? null : { ok: true, teks: note });

  // Rounded, so that the form is not rendered with every bar.
  const market = useStore(practiceStore, ({ cursorPrice }) => Number(cursorPrice.toPrecision(2)));
  // An empty price is null in the draft, which also means that there is no line. The market price
  // given along is only a rough one, with two significant digits: 64321 becomes 64000. Don't
  // calculate an order with it.
  const entry = useTypedNumber(numbers.draftEntry, (price) => setDraft({ entry: price }), market);
  const stop = useTypedNumber(numbers.draftSl, (price) => setDraft({ sl: price }), market);
  const target = useTypedNumber(numbers.draftTp, (price) => setDraft({ tp: price }), market);
  // The settings have 0 for an empty field.
  const sizes = {
    nominal: useTypedNumber(numbers.nominal || null, (amount) => setOrderSettings({ nominal: amount ?? 0 })),
    risiko: useTypedNumber(numbers.risiko || null, (amount) => setOrderSettings({ risiko: amount ?? 0 })),
  };
  // Both size hooks run in every render, as React requires; the mode only picks which one is
  // shown. Nominal and risk have separate settings, so changing the mode doesn't write one amount
  // over the other.
  const size = sizes[modeQty];
  const isMarket = tipeOrder === 'market';
  // Finds the first field, in this order, whose text is unclear, and the submit part is given that
  // text. A market order leaves out the entry, because its field isn't drawn and the user couldn't
  // see what is meant.
  const unclear = [...(isMarket ? [] : [entry]), size, stop, target].find(({ isUnclear }) => isUnclear);

  // Clears the note in either case, also when the reason is null. A new note must therefore be set
  // after this call, never before it.
  function showRefusal(reason: string | null): void {
    setRefusal(reason);
    setNote(null);
  }
  // Market drops the entry price, and with it the line. Limit and stop keep a price that is
  // already typed, and otherwise get a line on the chart at once.
  function chooseType(type: PracticeOrder['type']): void {
    setNote(null);
    setOrderSettings({ tipeOrder: type });
    if (type === 'market') setDraft({ entry: null });
    else if (entry.text === '') {
      // The toggle would remove a line that exists, so it is called only for an empty field. A
      // stop order uses the 'limit' line too, since both types share the one entry price.
      showRefusal(practiceLineToggles().toggle('limit', side));
      // The new line is placed for a limit order, which is the wrong side for a stop.
      if (type === 'stop') setNote(t('replayPaper.geserLaluStop'));
    }
  }
  function submitPracticeOrder(): void {
    // Null means that the order was placed. The refusal is updated first, because that step also
    // clears the note.
    const reason = placePracticeOrder(side, tipeOrder);
    showRefusal(reason);
    if (reason === null) setNote(t('replayPaper.terpasang'));
  }

  // The entry field and its button are left out for a market order. The message is passed as a
  // child of the submit part, so it appears next to the button that caused it.
  return (
    <div className="order-form">
      <Segmented
        look="direction"
        label={t('replayPaper.arah')}
        segments={[
          { value: 'long', label: t('replayPaper.long'), icon: ArrowUpRight, tone: 'bull' },
          { value: 'short', label: t('replayPaper.short'), icon: ArrowDownRight, tone: 'bear' },
        ]}
        value={side}
        onChange={setSide}
      />
      <div className="pair">
        <FieldFrame label={t('replayPaper.tipe')}>
          {(control) => (
            <Select
              {...control}
              look="box"
              choices={[
                { value: 'market', label: t('replayPaper.market') },
                { value: 'limit', label: t('replayPaper.limit') },
                { value: 'stop', label: t('replayPaper.stop') },
              ]}
              value={tipeOrder}
              onChange={chooseType}
            />
          )}
        </FieldFrame>
        <div className="leverage">
          <span className="lab">
            {t('replayPaper.leverage')} <b className="n">{leverage}x</b>
          </span>
          <Slider
            label={t('replayPaper.leverage')}
            min={1}
            max={50}
            step={1}
            value={leverage}
            valueText={`${leverage}x`}
            onChange={(next) => setOrderSettings({ leverage: next })}
          />
        </div>
      </div>
      {!isMarket && (
        <div className="with-line">
          <PriceField
            label={t('replayPaper.hargaOrder')}
            placeholder={t('replayPaper.hargaOrder')}
            {...fieldOf(entry)}
          />
          <LineButton line="limit" side={side} onResult={showRefusal}>
            {t('replayPaper.dariChart')}
          </LineButton>
        </div>
      )}
      <div className="pair">
        <div className="size-by">
          <span className="lab">{t('replayPaper.ukuranDari')}</span>
          <Segmented
            label={t('replayPaper.ukuranDari')}
            segments={[
              { value: 'nominal', label: t('replayPaper.nominal') },
              { value: 'risiko', label: t('replayPaper.risiko') },
            ]}
            value={modeQty}
            onChange={(mode) => setOrderSettings({ modeQty: mode })}
          />
        </div>
        <PriceField
          label={t(modeQty === 'nominal' ? 'replayPaper.nominal' : 'replayPaper.risiko')}
          placeholder="USDT"
          unit={size.text ? 'USDT' : undefined}
          {...fieldOf(size)}
        />
      </div>
      <div className="pair">
        <div className="with-line">
          <PriceField label={t('replayPaper.stopLoss')} placeholder="SL" {...fieldOf(stop)} />
          <LineButton line="sl" side={side} onResult={showRefusal}>
            SL
          </LineButton>
        </div>
        <div className="with-line">
          <PriceField label={t('replayPaper.takeProfit')} placeholder="TP" {...fieldOf(target)} />
          <LineButton line="tp" side={side} onResult={showRefusal}>
            TP
          </LineButton>
        </div>
      </div>
      <PracticeSubmit side={side} entryText={entry.text} unclearText={unclear?.text} onSubmit={submitPracticeOrder}>
        {message && (
          <p role={message.ok ? 'status' : 'alert'} className={message.ok ? 'up' : 'dn'}>
            {message.teks}
          </p>
        )}
      </PracticeSubmit>
    </div>
  );
}
