import type { Routes } from '#service/http';
import type { World } from '#service/world/createWorld';
import { attachmentRoutes } from './attachments';
import { journalReportRoutes } from './journalReports';
import { playbookRoutes } from './playbooks';
import { tradeReviewRoutes } from './tradeReviews';

/** The journal of a user: notes, playbooks, reviews and reports. */
export const journalRoutes = (world: World): Routes => ({
  ...journalReportRoutes(world),
  ...playbookRoutes(world),
  ...tradeReviewRoutes(world),
  ...attachmentRoutes(world),

  'GET /journal/notes/{date}': ({ caller, path }) => world.of(caller.id).journal.days.get(path.date),
  'PATCH /journal/notes/{date}': ({ caller, path, body }) => world.of(caller.id).journal.days.save(path.date, body),
});
