/*
 * Archives a playbook as `archivePlaybookMutation` does, but with its own confirmation, which
 * looks up the playbook's name by id. If the list or the name can't be found, the question is
 * asked without the `sub` line.
 */
import { archivePlaybookMutation, playbooksQuery } from '#core/data/playbooks';
import { lookUp } from '#core/query/lookUp';
import { queryClient } from '#core/query/queryClient';
import { translate } from '#i18n/catalogue';

export const archiveFromListMutation: typeof archivePlaybookMutation = {
  ...archivePlaybookMutation,
  async asks(id) {
    const list = await lookUp(queryClient.fetchQuery(playbooksQuery()));
    const name = list?.playbooks?.find((each) => each.id === id)?.name;
    return {
      title: translate('journal.setups.archiveConfirm'),
      ...(name && { sub: name }),
      consequences: [translate('journal.setups.archiveNote')],
      confirmLabel: translate('journal.setups.archive'),
    };
  },
};
