/*
 * Recognizes an API call by its path and answers it, with a fault if one applies. contractTask
 * collects the names, ids and note that can trigger a fault and wraps the work in a function.
 * perform then picks the fault and decides whether that function runs at all, so a fault can
 * strike before or after the office stores anything.
 */
import { setTimeout as wait } from 'node:timers/promises';
import { answerAction, readRequest } from './actions';
import type { Call } from './calls';
import type { Row } from './data/table';
import { type Fault, takeFault } from './faults';
import { answerMap } from './maps';
import { companyOf, type Office } from './office';
import { answerPage } from './pages';
import { answerRest } from './rest';
import { answerView } from './webViews';

/** The three styles of API calls, and simulated faults. */

const ID_FIELDS = [
  'order_id',
  'payment_id',
  'st_id',
  'st_code',
  'check_in_id',
  'consign_id',
  'doc_id',
  'cn_ko_id',
  'filename',
];

/**
 * Values become text so that they can be compared with a fault's match and replaced in the reply.
 */
const idsIn = (record: Row | undefined): Record<string, string> =>
  Object.fromEntries(
    ID_FIELDS.flatMap((field) => (record?.[field] === undefined ? [] : [[field, String(record[field])]])),
  );

/** An API call: the names that a fault can match, and its reply. */
interface Task {
  names: string[];
  /** The ids by field name. */
  ids: Record<string, string>;
  /** A note in the record. Writing "REFUSE 5" in it triggers a refusal with that key. */
  note: string;
  /**
   * Has side effects such as storing an upload, so perform runs it at most once.
   */
  answer: () => unknown;
}

export function contractTask(office: Office, call: Call): Task | undefined {
  const { method, path, query, fields, language } = call;
  if (path === '/handler.php') {
    const name = query.action ?? '';
    const ids = idsIn(readRequest(fields)?.object as Row | undefined);
    return { names: [name], ids, note: fields.data ?? '', answer: () => answerAction(office, name, fields) };
  }
  if (path.startsWith('/webview/app/')) {
    const page = path.slice('/webview/app/'.length);
    const name = page.replace(/\.php$/, '');
    const company = companyOf(office, query.client || fields.client);
    const answer = () => {
      if (!company) return '0';
      return (
        answerPage(name, { office, company, query, fields }) ??
        answerView(name, { office, company, query, language })
      );
    };
    // A fault can name the page with or without ".php".
    return { names: [page, name], ids: idsIn(fields), note: '', answer };
  }
  if (path.startsWith('/v1/')) {
    const name = path.slice('/v1/'.length);
    const company = companyOf(office, call.client);
    const request = method === 'GET' ? query : fields;
    const answer = () =>
      company
        ? answerRest(`${method} ${name}`, { office, company, fields: request })
        : { result: 0, message: 'Unknown company' };
    // Only calls that send fields can ask for a refusal through their text.
    const note = method === 'GET' ? '' : Object.values(fields).join(' ');
    return { names: [name, `${method} ${name}`], ids: idsIn(request), note, answer };
  }
  // Any other path leaves the map name empty, and the function returns undefined: not an API call.
  const [, map = ''] = /^\/(mapbox|google)\//.exec(path) ?? [];
  if (map) return { names: [map], ids: {}, note: '', answer: () => answerMap(path, query) };
}

/** Returns the reply to an API call after applying any fault. `undefined` closes the connection. */
export async function perform(office: Office, { names, ids, note, answer }: Task): Promise<unknown> {
  // Takes a single digit: "REFUSE 5" gives key 5, but "REFUSE 12" doesn't match.
  const [, key] = /\bREFUSE (\d)\b/.exec(note) ?? [];
  const faultByNote: Fault | undefined = key ? { match: '*', do: 'refuse', key: Number(key) } : undefined;
  const fault = takeFault(office.faults, [...names, ...Object.values(ids)]) ?? faultByNote;
  switch (fault?.do) {
    case 'silence':
      // Never settles, so the app waits until its own timeout.
      return new Promise(() => {});
    case 'dropBefore':
      return undefined;
    case 'invalidJson':
      return 'Invalid json format';
    case 'answer':
      return fault.reply;
    case 'refuse':
      // Refusals include the id too, so that tests detect an app that takes it for success.
      return { key: fault.key ?? 0, api: ids, result: 0, message: fault.message ?? 'Refused' };
    case 'delay':
      await wait(fault.ms ?? 1000);
      break;
    case 'dropAfter':
      answer();
      return undefined;
    case 'noId':
      // Returning undefined from the reviver deletes the field, at any depth.
      return JSON.parse(JSON.stringify(answer()), (name, value) => (name in ids ? undefined : value));
    case 'wrongId': {
      const text = JSON.stringify(answer());
      // Appends a 9 to the id wherever it occurs, so "120" becomes "1209".
      return JSON.parse(Object.values(ids).reduce((answered, id) => answered.replaceAll(id, `${id}9`), text));
    }
  }
  // An empty answer becomes "0", because undefined would close the connection.
  return answer() ?? '0';
}
