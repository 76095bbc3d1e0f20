import type { Request } from '../../request';

/** Phones have no workers: there a large reply is read like any other, piece by piece. */
export const sendToWorker: Request['send'] = undefined;
