import { LoadingHost } from '../LoadingView';
import { CaptionHost } from '../pictures/CreateImage';

/** What the shared controls draw outside the screens. Mounted once, by the root view. */
export const WidgetHost = () => (
  <>
    <CaptionHost />
    <LoadingHost />
  </>
);
