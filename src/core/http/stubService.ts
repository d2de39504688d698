import { vi } from 'vitest';

type Answer = (request: RequestInit) => object | Promise<object>;

/** Replaces the service in unit tests. Answers by method and path, and with a 404 for everything else. */
export function stubService(answers: Readonly<Record<string, Answer>>) {
  const asked: string[] = [];
  vi.stubGlobal('fetch', async (url: string, request: RequestInit) => {
    const operation = `${request.method ?? 'GET'} ${url.slice(url.indexOf('/api/v1') + '/api/v1'.length)}`;
    asked.push(operation);
    const answer = await answers[operation]?.(request);
    return answer instanceof Response ? answer : Response.json(answer ?? {}, { status: answer ? 200 : 404 });
  });
  return asked;
}
