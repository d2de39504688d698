/*
 * Explains a pair conflict that other code has put into `pairConflictStore`, and clears the store
 * on closing. The conflict's variant selects the texts and buttons: only `switch_split` offers a
 * second button, which leads to the API keys.
 */
import { useStore } from 'zustand';
import { goTo } from '#base/address';
import { useLastKnown } from '#base/useLastKnown';
import { pairConflictStore } from '#core/stores/pairConflictStore';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { Dialog } from '#ui/overlays/Dialog';

/** Sources that may already trade a pair, as the service names them. */
const PAIR_CONFLICT_SOURCES: ReadonlyMap<string, string> = new Map([
  ['manual', 'pairConflictModal.srcManual'],
  ['auto', 'pairConflictModal.srcAuto'],
  ['grid', 'pairConflictModal.srcGrid'],
  ['dca', 'pairConflictModal.srcDca'],
]);

/** Says who already trades the pair, and offers a way out if there is one. */
export function PairConflictModal() {
  const t = useTranslate();
  const { conflict: present } = useStore(pairConflictStore);
  // Keeps the last conflict for the texts after the store is cleared, while `present` alone
  // controls whether the dialog is open.
  const conflict = useLastKnown(present);
  if (!conflict) return null;

  // Unknown sources are dropped: `['grid', 'x']` names only the grid. If none is known, as with
  // `['x']`, the general `srcOther` is used below.
  const sources = conflict.conflictWith.flatMap((source) => PAIR_CONFLICT_SOURCES.get(source) ?? []);
  const about = {
    X: (sources.length > 0 ? sources : ['pairConflictModal.srcOther'])
      .map((key) => t(key))
      .join(t('pairConflictModal.joiner')),
    PAIR: conflict.pair,
  };
  // The variant becomes part of the translation keys, so a new one needs its own `title`, `body`
  // and `close` texts.
  const variant = conflict.variant ?? 'other';
  const close = () => pairConflictStore.setState({ conflict: null });
  const openKeys = () => {
    goTo({ query: { tab: 'API Keys' } });
    close();
  };
  return (
    <Dialog
      open={present !== null}
      onClose={close}
      title={t(`pairConflictModal.${variant}.title`, about)}
      footer={
        variant === 'switch_split' ? (
          <>
            <Button look="quiet" onClick={close}>
              {t('pairConflictModal.switch_split.secondary')}
            </Button>
            <Button look="primary" onClick={openKeys}>
              {t('pairConflictModal.switch_split.primary')}
            </Button>
          </>
        ) : (
          <Button look="primary" onClick={close}>
            {t(`pairConflictModal.${variant}.close`)}
          </Button>
        )
      }
    >
      <p className="f2">{t(`pairConflictModal.${variant}.body`, about)}</p>
    </Dialog>
  );
}
