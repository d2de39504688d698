/** What a mutation rejects with when the user was asked and wanted it not. */
export class Declined extends Error {
  override readonly name = 'Declined';
}
