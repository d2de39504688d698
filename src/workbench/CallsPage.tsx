/*
 * Lists the operations as buttons, narrowed by a search, and shows what the last outcome was as
 * text. A click passes the operation's entry to `run`, which waits for `outcomeOf` and stores the
 * result beside the operation's name. Successes and failures take the same path, since both end up
 * as text in one state.
 */
import { useState } from 'react';
import { isApiError } from '#core/http/apiError';
import { authStore } from '#core/session/authStore';
import { Button } from '#ui/Button';
import { Logo } from '#ui/Logo';
import { PanelHead } from '#ui/PanelHead';
import { SearchField } from '#ui/SearchField';
import { ThemeToggle } from '#ui/ThemeToggle';
import type { OperationCall } from './calls/OperationCall';
import { operationCalls } from './calls/operationCalls';
import './parts/parts.css';
import './calls/calls.css';

interface Outcome {
  readonly operation: string;
  readonly text: string;
}

/**
 * Name and entry pairs, computed once, as the operations do not change while the page is open.
 */
const rows = Object.entries(operationCalls);

/**
 * Catches what the call throws and returns it as text, which is why `run` needs no error handling.
 */
async function outcomeOf({ call }: OperationCall): Promise<string> {
  try {
    // The token is read at the moment of the call, so a session renewed since the last render
    // counts. Without one, an empty string is passed.
    const answer = await call(authStore.getState().accessToken ?? '');
    // `JSON.stringify` gives no string for undefined, so an answer without a body needs its own
    // text.
    return answer === undefined ? 'No content' : JSON.stringify(answer, null, 2);
  } catch (error) {
    return isApiError(error) ? `${error.status} ${JSON.stringify(error.detail, null, 2)}` : String(error);
  }
}

/** Calls any operation of the service as the signed-in user. */
export default function CallsPage() {
  const [search, setSearch] = useState('');
  const [outcome, setOutcome] = useState<Outcome | null>(null);
  // An empty or blank search is contained in every name and therefore lists all operations.
  const found = rows.filter(([operation]) => operation.toLowerCase().includes(search.trim().toLowerCase()));

  async function run(operation: string, call: OperationCall) {
    // Replaces the previous answer at once, so that it does not stand under the new operation's
    // name during the wait.
    setOutcome({ operation, text: '…' });
    setOutcome({ operation, text: await outcomeOf(call) });
  }

  return (
    <>
      <header className="parts-bar">
        <Logo />
        <h1>Calls</h1>
        <ThemeToggle />
      </header>
      <main className="plate calls">
        <section>
          <PanelHead title="Operations" count={found.length} />
          <div className="body">
            <SearchField label="Search" value={search} onChange={({ target }) => setSearch(target.value)} />
          </div>
          <ul>
            {found.map(([operation, call]) => (
              <li key={operation}>
                <Button look="quiet" size="sm" onClick={() => run(operation, call)}>
                  {operation}
                </Button>
              </li>
            ))}
          </ul>
        </section>
        <section>
          <PanelHead title={outcome?.operation ?? 'Answer'} />
          <pre className="body">{outcome?.text}</pre>
        </section>
      </main>
    </>
  );
}
