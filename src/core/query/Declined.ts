/** Rejection of a press that sends nothing: the user said no, or it only repeated an earlier press. */
export class Declined extends Error {
  override readonly name = 'Declined';
}
