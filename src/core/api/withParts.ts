type Whole<Answer, Part extends keyof Answer> = Answer & { readonly [Name in Part]: NonNullable<Answer[Name]> };

/**
 * Lets a request fail if its answer lacks one of these parts. Use it where a missing part must not look like "none": a
 * failed query says so, and loads again once the service is back.
 */
export async function withParts<Answer extends object, Part extends keyof Answer>(
  asked: Promise<Answer>,
  ...parts: readonly Part[]
): Promise<Whole<Answer, Part>> {
  const answer = await asked;
  const isWhole = (given: Answer): given is Whole<Answer, Part> => parts.every((part) => given[part] != null);
  if (!isWhole(answer)) throw new Error(`The service has answered without ${parts.join(' or ')}`);
  return answer;
}
