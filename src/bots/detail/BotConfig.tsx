/*
 * Lists a bot's settings as label and value pairs, with a danger area below that can stop or
 * delete the bot. The rows come from a builder chosen by the bot's kind, and this component just
 * translates and lays them out. Nothing is changed here: the buttons hand the name of the wanted
 * action to `act`, and the parent sends the request and decides where to go next.
 */
import type { BotAct } from '#core/data/bots/changeBotMutation';
import type { Bot } from '#engines/bots/Bot';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { PanelHead } from '#ui/PanelHead';
import { dcaConfigRows, gridConfigRows } from './configRows';

interface BotConfigProps {
  readonly bot: Bot;
  /**
   * Disables both danger buttons, so that no second request starts meanwhile. Editing stays
   * possible.
   */
  readonly isBusy: boolean;
  readonly act: (wanted: BotAct['act']) => void;
  readonly onEdit: () => void;
}

/** Settings of the bot, and the buttons that end or delete it. */
export function BotConfig({ bot, isBusy, act, onEdit }: BotConfigProps) {
  const t = useTranslate();
  // Each row's `id` is both the React key and the end of the label's text key, so a new row needs
  // a unique id and a matching translation.
  const rows = bot.kind === 'grid' ? gridConfigRows(bot) : dcaConfigRows(bot);
  // A terminated bot can't be stopped again but can still be deleted, which is why just the first
  // danger button checks the status.
  return (
    <div className="plate">
      <section>
        <PanelHead
          title={t('botDetail.config.heading')}
          end={
            <Button look="quiet" onClick={onEdit}>
              {t('botDetail.config.editSettings')}
            </Button>
          }
        />
        <dl className="config-rows">
          {rows.map(({ id, text, tone }) => (
            <div key={id}>
              <dt>{t(`botDetail.config.label.${id}`)}</dt>
              <dd className={tone}>{text}</dd>
            </div>
          ))}
        </dl>
      </section>
      <section>
        <PanelHead title={t('botDetail.danger.heading')} />
        <div className="bot-danger">
          <div>
            <b>{t('botDetail.header.stopClose')}</b>
            <p>{t('botDetail.danger.stopClose.body')}</p>
          </div>
          <Button look="danger" disabled={isBusy || bot.status === 'terminated'} onClick={() => act('stop-close')}>
            {t('botDetail.header.stopClose')}
          </Button>
        </div>
        <div className="bot-danger">
          <div>
            <b>{t('botDetail.danger.delete.title')}</b>
            <p>{t('botDetail.danger.delete.body')}</p>
          </div>
          <Button look="danger" disabled={isBusy} onClick={() => act('delete')}>
            {t('ui.delete')}
          </Button>
        </div>
      </section>
    </div>
  );
}
