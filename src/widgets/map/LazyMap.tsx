import { type ComponentProps, lazy, Suspense } from 'react';

const PlaceMap = lazy(() => import('./PlaceMap'));

/** The map, whose library is loaded when one is first shown. */
export const LazyMap = (props: ComponentProps<typeof PlaceMap>) => (
  <Suspense fallback={null}>
    <PlaceMap {...props} />
  </Suspense>
);
