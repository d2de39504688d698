import { useEffect, useRef } from 'react';
import { afterPainting } from '#base/afterPainting';
import { profileQuery } from '#core/data/profile';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { Icon } from '#ui/Icon';
import { Skeleton } from '#ui/Skeleton';
import { Tag } from '#ui/Tag';
import { emailLocalPart } from './emailLocalPart';
import { SettingsFoot } from './SettingsFoot';
import { usePanels } from './usePanels';
import './settingsScreen.css';

/** Name of the signed-in user, taken from the email address. */
function SettingsUser() {
  const { data, isPending } = useServiceQuery(profileQuery());
  return <p className="hint ell">{isPending ? <Skeleton width={90} height={14} /> : emailLocalPart(data?.email)}</p>;
}

/** Settings screen: the list of panels, and the chosen one beside it. */
export default function SettingsScreen() {
  const t = useTranslate();
  const { listed, shown, open } = usePanels();
  const chosen = useRef<HTMLButtonElement>(null);
  // On phones the list is a row that scrolls sideways. Scrolling it before the panel is painted would cost a second
  // layout.
  // biome-ignore lint/correctness/useExhaustiveDependencies: panels that are listed later move the others
  useEffect(
    () => afterPainting(() => chosen.current?.scrollIntoView({ block: 'nearest', inline: 'center' })),
    [shown?.id, listed.length],
  );
  return (
    <div className="plate settings-screen fills-window">
      <aside>
        <div>
          <header>
            <h1>{t('settingsScreen.title')}</h1>
            <SettingsUser />
          </header>
          <nav className="fades" aria-label={t('settingsScreen.title')}>
            {listed.map(({ id, label, badge, icon }) => (
              <button
                key={id}
                ref={id === shown?.id ? chosen : undefined}
                type="button"
                aria-current={id === shown?.id ? 'page' : undefined}
                onClick={() => open(id)}
              >
                <Icon of={icon} />
                {label}
                {badge && <Tag>{badge}</Tag>}
              </button>
            ))}
          </nav>
        </div>
        <SettingsFoot />
      </aside>
      <div className="settings-panel">{shown && <shown.Panel key={shown.id} />}</div>
    </div>
  );
}
