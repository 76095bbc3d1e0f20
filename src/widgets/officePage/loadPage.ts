import { languageHeader } from './languageHeader';

const TIME_LIMIT = 60_000;

interface LoadedPage {
  readonly markup: string;
  /** The final URL after redirects. */
  readonly address: string;
}

/** Fetches a page as a web view does. Rejects for an error status. */
export const loadPage = async (address: string): Promise<LoadedPage> => {
  const response = await fetch(address, {
    headers: languageHeader(),
    cache: 'no-store',
    signal: AbortSignal.timeout(TIME_LIMIT),
  });
  if (!response.ok) throw new Error(`The page answered with status ${response.status}`);
  return { markup: await response.text(), address: response.url };
};
