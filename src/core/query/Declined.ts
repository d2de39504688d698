/** What a press rejects with that the user takes back when asked, or that is only the second click of a double click. */
export class Declined extends Error {
  override readonly name = 'Declined';
}
