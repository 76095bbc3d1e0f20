import type { Request } from '../../request';

/** Phones have no workers. Large replies are parsed in pieces like any other. */
export const sendToWorker: Request['send'] = undefined;
