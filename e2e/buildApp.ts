import { bundle } from '../tools/bundle';

/** The workers inherit where the built app lies. */
export default async (): Promise<void> => {
  process.env.WEB_ROOT = await bundle('web');
};
