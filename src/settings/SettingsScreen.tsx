import { afterPainting } from '#base/afterPainting';
import { useTranslate } from '#i18n/useTranslate';
import { Icon } from '#ui/Icon';
import { Tag } from '#ui/Tag';
import { SettingsFoot } from './SettingsFoot';
import { SettingsUser } from './SettingsUser';
import { usePanels } from './usePanels';
import './settingsScreen.css';

/** On a phone the list is a row that scrolls sideways. Before the panel is painted, that would lay out the page twice. */
const show = (panel: HTMLElement | null) =>
  panel ? afterPainting(() => panel.scrollIntoView({ block: 'nearest', inline: 'center' })) : undefined;

/** One panel at a time, beside the list of them all. */
export default function SettingsScreen() {
  const t = useTranslate();
  const { listed, shown, open } = usePanels();
  return (
    <div className="plate settings-screen fills-window">
      <aside>
        <div>
          <header>
            <h1>{t('settingsScreen.title')}</h1>
            <SettingsUser />
          </header>
          <nav aria-label={t('settingsScreen.title')}>
            {listed.map(({ id, label, badge, icon }) => (
              <button
                key={id}
                ref={id === shown?.id ? show : undefined}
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
