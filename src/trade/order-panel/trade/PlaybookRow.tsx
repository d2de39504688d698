/*
 * Has three looks: a button while nothing is chosen, a select after a press on it, and a tag with
 * the playbook's name once one is linked. The link itself lives in the form and arrives as
 * `chosen`; only whether the select is open is kept here. The list comes from a query and also
 * serves to drop a link whose playbook is no longer in it.
 */
import { X } from 'lucide-react';
import { memo, useEffect, useState } from 'react';
import { goTo } from '#base/address';
import { playbookPickerQuery } from '#core/data/playbooks';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { IconButton } from '#ui/IconButton';
import { InfoBadge } from '#ui/InfoBadge';
import { Select } from '#ui/overlays/Select';
import type { FormChange } from './useTradeForm';

interface PlaybookRowProps {
  readonly chosen: string | null;
  readonly change: (change: FormChange) => void;
}

/**
 * Also the select's fixed value, because the select is drawn only while no playbook is linked.
 */
const NONE = '';
/**
 * Shares the list with the playbook ids, so `choose` has to test for it first; otherwise this word
 * would be saved as an id.
 */
const MANAGE = 'manage';

/** Links the order to one of the journal's playbooks. */
export const PlaybookRow = memo(function PlaybookRow({ chosen, change }: PlaybookRowProps) {
  const onChoose = (playbookId: string | null) => change({ playbookId });
  const t = useTranslate();
  const [isOpen, setIsOpen] = useState(false);
  // Undefined until the list has arrived. A linked playbook then shows a dash as its name and
  // isn't taken for gone.
  const playbooks = useServiceQuery(playbookPickerQuery()).data?.items;
  const book = playbooks?.find(({ id }) => id === chosen);
  // A playbook that was archived meanwhile must not be sent with the order.
  const isGone = chosen !== null && playbooks !== undefined && !book;
  // Changes the form after the render, not during it. Once `chosen` is null, `isGone` is false and
  // the effect has nothing left to do.
  useEffect(() => {
    if (isGone) change({ playbookId: null });
  }, [isGone, change]);

  // Managing playbooks leads to the journal and leaves the order's link as it is.
  function choose(id: string): void {
    if (id === MANAGE) goTo({ change: { tab: 'Journal', jperiod: 'plan' } });
    else onChoose(id || null);
  }
  // `isOpen` is still true after a choice from the select, so without resetting it, removing the
  // link would bring the select back instead of the button.
  function close(): void {
    onChoose(null);
    setIsOpen(false);
  }

  const label = t('orderPanel.playbookLabel');
  return (
    <div className="playbook">
      {chosen ? (
        <>
          <span className="lab">{label}</span>
          <span className="tag brand">{book?.name ?? '—'}</span>
          <IconButton icon={X} label={t('orderPanel.playbookRemoveAria')} onClick={close} />
        </>
      ) : isOpen ? (
        <>
          <span className="lab">{label}</span>
          <Select
            aria-label={label}
            choices={[
              { value: NONE, label: t('orderPanel.playbookNone') },
              ...(playbooks ?? []).map(({ id, name, target_r: target }) => ({
                value: id,
                label: target ? `${name} · ${target}R target` : name,
              })),
              { value: MANAGE, label: t('orderPanel.playbookManage') },
            ]}
            value={NONE}
            onChange={choose}
          />
          <IconButton icon={X} label={t('orderPanel.playbookCloseAria')} onClick={() => setIsOpen(false)} />
        </>
      ) : (
        <Button look="quiet" size="sm" onClick={() => setIsOpen(true)}>
          + {label}
        </Button>
      )}
      <InfoBadge text={t('orderPanel.playbookInfo')} label={t('orderPanel.playbookInfoAria')} />
    </div>
  );
});
