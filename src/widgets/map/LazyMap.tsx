import { type ComponentProps, lazy, Suspense } from 'react';

const PlaceMap = lazy(() => import('./PlaceMap'));

/** Loads the map library when a map is first shown. */
export const LazyMap = (props: ComponentProps<typeof PlaceMap>) => (
  <Suspense fallback={null}>
    <PlaceMap {...props} />
  </Suspense>
);
