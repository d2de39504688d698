/*
 * Brings together the stored keys, the offered exchanges and the profile, and shows one section
 * per exchange with its keys. Sections ask for actions through callbacks; the screen runs the
 * mutations and tells each section whether its own action is under way. Connecting and replacing a
 * key share one dialog, which is told the place of the key. After a change of account mode, the
 * numbers of affected bots are kept here and shown below the section.
 */
import { Lock, Plus } from 'lucide-react';
import { type ReactNode, useState } from 'react';
import {
  credentialsQuery,
  exchangeListQuery,
  switchAccountModeMutation,
  testCredentialMutation,
} from '#core/data/exchangeKeys';
import { profileQuery } from '#core/data/profile';
import { exchangeDisplayName } from '#core/format/exchangeNames';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { RichText } from '#i18n/RichText';
import { useTranslate } from '#i18n/useTranslate';
import type { AccountMode } from '#records/units';
import { Button } from '#ui/Button';
import { ListStates } from '#ui/ListStates';
import { Note } from '#ui/Note';
import { ScreenHead } from '#ui/ScreenHead';
import { useRowDialog } from '#ui/useRowDialog';
import { ConnectKeyModal, type KeyPlace } from './ConnectKeyModal';
import { ExchangeHealthLane } from './ExchangeHealthLane';
import { ExchangeSection } from './ExchangeSection';
import { IpWhitelistBanner } from './IpWhitelistBanner';
import { IpWhitelistGuide } from './IpWhitelistGuide';
import { accountModeOf } from './keySlots';
import { revokeKeyMutation } from './revokeKeyMutation';
import { type BotsThatStay, SwitchNotice } from './SwitchNotice';
import './apiKeys.css';

/**
 * Renders the `b` tags in translated texts as bold. Shared by the introduction and the note below
 * it.
 */
const BOLD = { b: (run: ReactNode) => <b className="m">{run}</b> };

/** API Keys screen: the keys with which the service trades on the user's exchange accounts. */
export default function ApiKeysScreen() {
  const t = useTranslate();
  const stored = useServiceQuery(credentialsQuery());
  const listed = useServiceQuery(exchangeListQuery(true));
  // Not part of the list's loading or error state: the sections appear without it. Until it is
  // there, `accountModeOf` gets undefined as the profile's mode, and the admin part stays hidden.
  const { data: profile } = useServiceQuery(profileQuery());
  // One mutation of each kind serves all sections. To find out which key is busy, its fields are
  // compared with `args` of the running call: exchange and mode for a test, and the slot as well
  // for a revocation.
  const test = useServiceMutation(testCredentialMutation);
  const revoke = useServiceMutation(revokeKeyMutation);
  const modeSwitch = useServiceMutation(switchAccountModeMutation);
  // By exchange, the result of its last successful mode change on this screen. An exchange without
  // an entry passes no counts to `SwitchNotice`.
  const [switched, setSwitched] = useState<Readonly<Record<string, BotsThatStay>>>({});
  // Opened with an empty place from the head of the screen, and with exchange and slot from a
  // section. The dialog's key is the number of the opening, so that input typed for one place
  // doesn't carry over to the next.
  const connecting = useRowDialog<KeyPlace>();
  const [isGuideOpen, setGuideOpen] = useState(false);
  const openGuide = () => setGuideOpen(true);

  // The empty fallbacks here and for `exchanges` only keep the code below simple. The list itself
  // waits for the real data of both requests.
  const keys = stored.data?.items ?? [];
  const hasKey = (exchange: string) => keys.some((key) => key.exchange === exchange);
  const exchanges = listed.data?.exchanges ?? [];
  const isOffered = (exchange: string) => exchanges.some(({ slug }) => slug === exchange);
  // Exchanges with keys come first, offered ones before the others, and those without keys last.
  // If A, B and C are offered and the keys belong to C, C and X, the order is C, X, A, B. The
  // `Set` gives X a single section however many keys it has.
  const ordered = [
    ...exchanges.filter(({ slug }) => hasKey(slug)),
    // Exchanges that take no new keys. Stored keys still trade there, and can be revoked.
    ...[...new Set(keys.map(({ exchange }) => exchange))]
      .filter((exchange) => !isOffered(exchange))
      .map((slug) => ({ slug, display_name: exchangeDisplayName(slug), icon: '' })),
    ...exchanges.filter(({ slug }) => !hasKey(slug)),
  ];

  // Called by the mode control of a section, and with `split` by the connect dialog when a second
  // key is to be added.
  function changeMode(exchange: string, mode: AccountMode): void {
    // A change under way blocks changes for all exchanges, though only the section concerned is
    // shown as changing.
    if (modeSwitch.pending) return;
    modeSwitch.run(
      { exchange, mode },
      {
        onSuccess({ affected_bots }) {
          const bots = affected_bots ?? [];
          // Counts bots that have a `creds_slot`; the rest are unpinned. With 5 affected bots, 2
          // of them with a slot, the notice gets 2 and 3. A missing list counts as no bots.
          const pinned = bots.filter(({ creds_slot }) => creds_slot).length;
          // Builds on the state before, so notices of other exchanges stay. A further change for
          // the same exchange replaces its counts.
          setSwitched((before) => ({ ...before, [exchange]: { pinned, unpinned: bots.length - pinned } }));
        },
      },
    );
  }

  // The list gets its items only when both keys and exchanges have loaded. With the keys alone,
  // every exchange would count as not offered and would move once the other answer came.
  return (
    <div className="plate api-keys">
      <ScreenHead
        title="API Keys"
        detail={
          <>
            {t('apiKeysScreen.subheadLabel')}
            {stored.data && ` · ${t('apiKeysScreen.connectedChip', { count: keys.length })}`}
          </>
        }
        action={
          <span className="row">
            <Button look="quiet" onClick={openGuide}>
              {t('apiKeysScreen.ipWhitelistGuide')}
            </Button>
            <Button look="primary" icon={Plus} onClick={() => connecting.open({})}>
              {t('apiKeysScreen.connectNewKey')}
            </Button>
          </span>
        }
      />
      <p className="intro f2">
        <RichText text="apiKeysScreen.introBlurb" tags={BOLD} />
      </p>
      <Note className="trust" icon={Lock}>
        <b className="m">{t('apiKeysScreen.trustTitle')}</b>{' '}
        <span className="f2">
          <RichText text="apiKeysScreen.trustMeta" tags={BOLD} />
        </span>
      </Note>
      <IpWhitelistBanner keys={keys} onGuide={openGuide} />
      <ListStates
        items={stored.data && listed.data && ordered}
        request={{
          isError: stored.isError || listed.isError,
          isFetching: stored.isFetching || listed.isFetching,
          // Repeats only the requests that failed: if the exchanges failed and the keys loaded,
          // just the exchanges are asked for again.
          refetch: () => [stored, listed].filter(({ isError }) => isError).map(({ refetch }) => refetch()),
        }}
        loading={t('apiKeysScreen.loadingCredentials')}
        failed={t('apiKeysScreen.errorCredentials')}
        empty={null}
      >
        {(sections) =>
          sections.map((exchange) => {
            // The slug ties a section to its keys, its mode change and its notice, and is its
            // React key, so a section keeps its state when a first key moves it up the list.
            const { slug } = exchange;
            return (
              <div key={slug}>
                <ExchangeSection
                  exchange={exchange}
                  keys={keys.filter((key) => key.exchange === slug)}
                  // An exchange's first key trades everything there, even if other exchanges have split keys.
                  accountMode={hasKey(slug) ? accountModeOf(slug, keys, profile?.account_mode) : 'shared'}
                  onChangeMode={(mode) => changeMode(slug, mode)}
                  isChangingMode={modeSwitch.pending && modeSwitch.args?.exchange === slug}
                  onConnect={(slot) => connecting.open({ exchange: slug, slot })}
                  onTest={({ exchange, mode }) => test.run({ exchange, mode })}
                  isTesting={({ exchange, mode }) =>
                    test.pending && test.args?.exchange === exchange && test.args.mode === mode
                  }
                  onReplace={(key) => connecting.open({ exchange: key.exchange, slot: key.slot_type })}
                  onRevoke={({ exchange, mode, slot_type }) => revoke.run({ exchange, mode, slot_type })}
                  isRevoking={({ exchange, mode, slot_type }) =>
                    revoke.pending &&
                    revoke.args?.exchange === exchange &&
                    revoke.args.mode === mode &&
                    revoke.args.slot_type === slot_type
                  }
                />
                <SwitchNotice {...switched[slug]} />
              </div>
            );
          })
        }
      </ListStates>
      {profile?.role === 'admin' && <ExchangeHealthLane />}
      {connecting.opened && (
        <ConnectKeyModal
          key={connecting.opened.number}
          {...connecting.opened.about}
          open={connecting.opened.isOpen}
          onClose={connecting.close}
          onSecondKey={(exchange) => changeMode(exchange, 'split')}
          onGuide={openGuide}
        />
      )}
      <IpWhitelistGuide open={isGuideOpen} onClose={() => setGuideOpen(false)} />
    </div>
  );
}
