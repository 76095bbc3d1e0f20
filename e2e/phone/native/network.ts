/*
 * Carries the app's requests to the back office by real HTTP. `NativeRequest.start` sends the
 * request and puts the answer into the `NativeResponse` it was created with, whose getters then
 * read from it. Until then, status and address are undefined and the headers are empty.
 */
import type { Device } from '../device';
import type { World } from '../world';

/** The network, which only reaches the back office under test. */

type Headers = Iterable<readonly [string, string]>;

const ask = async (device: Device, address: string, init: RequestInit): Promise<Response> => {
  const { origin, pathname, search } = new URL(address);
  // The app's address must have this origin. Path and query are then kept, and `device.office`
  // replaces the origin.
  if (!device.isOnline || origin !== 'http://localhost:8090') throw new Error(`No connection to ${origin}`);
  device.requests += 1;
  // Counts down after failures and cancelled requests too, so `device.requests` returns to its
  // earlier value.
  return fetch(`${device.office}${pathname}${search}`, init).finally(() => {
    device.requests -= 1;
  });
};

export const fetchModule = ({ g }: World, device: Device) => {
  class NativeResponse extends g.expo.SharedObject {
    answer?: Response;
    get bodyUsed() {
      return false;
    }
    get _rawHeaders() {
      return [...(this.answer?.headers ?? [])];
    }
    get status() {
      return this.answer?.status;
    }
    get statusText() {
      return this.answer?.statusText;
    }
    get url() {
      return this.answer?.url;
    }
    get redirected() {
      return this.answer?.redirected;
    }
    text() {
      return this.answer?.text();
    }
    async arrayBuffer() {
      // Copies the bytes with the app's own `Uint8Array`, so the buffer belongs to the app's
      // context.
      return new g.Uint8Array(await this.answer?.arrayBuffer()).buffer;
    }
    async startStreaming() {
      return new Uint8Array((await this.answer?.arrayBuffer()) ?? []);
    }
    cancelStreaming() {}
  }
  class NativeRequest extends g.expo.SharedObject {
    readonly ending = new AbortController();
    constructor(readonly response: NativeResponse) {
      super();
    }
    async start(
      address: string,
      { headers, method }: { headers: Headers; method: string },
      body?: Uint8Array,
    ) {
      const sent = [...headers].map(([name, value]): [string, string] => [name, value]);
      // `Headers` ignores the case of names, so `cache-control` counts as well.
      if (device.os === 'ios' && method === 'GET' && new Headers(sent).get('Cache-Control') !== 'no-cache') {
        device.fault(`The system may answer with an earlier reply: ${address}`);
      }
      this.response.answer = await ask(device, address, {
        method,
        headers: sent,
        body: body && Buffer.from(body),
        signal: this.ending.signal,
      });
    }
    cancel() {
      this.ending.abort();
    }
  }
  return { NativeRequest, NativeResponse };
};
