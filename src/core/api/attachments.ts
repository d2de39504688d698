/*
 * Binds the attachment endpoints of playbooks and trade reviews, two parallel sets that differ in
 * their paths and types. Lists, changes and deletions go through `callService`, uploads through
 * `uploadToService`. A change to one set probably concerns its twin too.
 */
import type { PartOf } from '#records/operations';
import { callService, type Token } from './callService';
import { uploadToService } from './uploadToService';

export const getAttachmentUsage = (token: Token) => callService('GET /journal/attachments/usage', { token });

export const listPlaybookAttachments = (token: Token, id: string) =>
  callService('GET /journal/playbooks/{id}/attachments', { token, path: { id } });
/**
 * Does not use `callService`, because that turns every body into JSON, and files in a form would
 * not survive this.
 */
export const uploadPlaybookAttachment = (
  token: Token,
  id: string,
  form: PartOf<'POST /journal/playbooks/{id}/attachments', 'form'>,
) => uploadToService('POST /journal/playbooks/{id}/attachments', { token, path: { id }, form });
/**
 * `id` names the playbook and `attachmentId` the file in it. The keys of `path` have to match the
 * names in braces.
 */
export const updatePlaybookAttachment = (
  token: Token,
  id: string,
  attachmentId: string,
  body: PartOf<'PATCH /journal/playbooks/{id}/attachments/{attachmentId}', 'body'>,
) =>
  callService('PATCH /journal/playbooks/{id}/attachments/{attachmentId}', {
    token,
    path: { id, attachmentId },
    body,
  });
/**
 * Both ids are plain strings, so the compiler does not notice when they are swapped.
 */
export const deletePlaybookAttachment = (token: Token, id: string, attachmentId: string) =>
  callService('DELETE /journal/playbooks/{id}/attachments/{attachmentId}', { token, path: { id, attachmentId } });

export const listTradeReviewAttachments = (token: Token, id: string) =>
  callService('GET /journal/trade-reviews/{id}/attachments', { token, path: { id } });
export const uploadTradeReviewAttachment = (
  token: Token,
  id: string,
  form: PartOf<'POST /journal/trade-reviews/{id}/attachments', 'form'>,
) => uploadToService('POST /journal/trade-reviews/{id}/attachments', { token, path: { id }, form });
/**
 * Its body has its own entry in the table, so it may differ from that of a playbook's attachment.
 */
export const updateTradeReviewAttachment = (
  token: Token,
  id: string,
  attachmentId: string,
  body: PartOf<'PATCH /journal/trade-reviews/{id}/attachments/{attachmentId}', 'body'>,
) =>
  callService('PATCH /journal/trade-reviews/{id}/attachments/{attachmentId}', {
    token,
    path: { id, attachmentId },
    body,
  });
export const deleteTradeReviewAttachment = (token: Token, id: string, attachmentId: string) =>
  callService('DELETE /journal/trade-reviews/{id}/attachments/{attachmentId}', { token, path: { id, attachmentId } });
