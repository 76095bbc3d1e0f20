'use dom';

import 'leaflet/dist/leaflet.css';
import type { DOMProps } from 'expo/dom';
import {
  type CircleMarker,
  canvas,
  circleMarker,
  type Map as LeafletMap,
  map,
  polyline,
  tileLayer,
} from 'leaflet';
import { type CSSProperties, useEffect, useRef, useState } from 'react';
import type { MapTiles } from './mapTiles';

/**
 * On phones this component runs in a web view: its props travel as JSON, and its callbacks are asynchronous.
 */

interface Point {
  readonly latitude: number;
  readonly longitude: number;
}

interface MarkedPlace extends Point {
  readonly id: string;
  /** Shown when the user points at the marker. */
  readonly title: string;
}

export interface MapView extends Point {
  readonly zoom: number;
  /** A new number moves the map to this view again, even if the user has moved it. */
  readonly turn: number;
}

interface PlaceMapProps {
  tiles: MapTiles;
  places: readonly MarkedPlace[];
  selected?: string;
  /** The user's position. */
  user?: Point;
  view: MapView;
  /** A route to draw. */
  way?: readonly Point[];
  onPlace: (id: string) => Promise<void>;
  dom?: DOMProps;
}

const COLOURS = { place: '#c9330c', selected: '#17603a', user: '#1a73e8' };

interface Look {
  readonly radius: number;
  readonly colour: string;
  readonly title?: string;
}

/** Shows texts of the back office as plain text, never as HTML. */
const titleOf = (title: string): HTMLElement => {
  const text = document.createElement('span');
  text.style.whiteSpace = 'pre-line';
  text.textContent = title;
  return text;
};

const markerAt = ({ latitude, longitude }: Point, { radius, colour, title }: Look): CircleMarker => {
  const look = { radius, weight: 2, color: 'white', fillColor: colour, fillOpacity: 1 };
  const marker = circleMarker([latitude, longitude], look);
  return title === undefined ? marker : marker.bindTooltip(() => titleOf(title));
};

const OVER_ALL: CSSProperties = { position: 'absolute', inset: 0, zIndex: 0, isolation: 'isolate' };

const NOTE: CSSProperties = {
  position: 'absolute',
  insetInline: 0,
  padding: 8,
  font: '14px sans-serif',
  textAlign: 'center',
  background: 'white',
};

/** A map with markers, which are also visible offline. */
export default function PlaceMap({ tiles, places, selected, user, view, way, onPlace }: PlaceMapProps) {
  const frame = useRef<HTMLDivElement>(null);
  const shown = useRef<LeafletMap>(null);
  const choose = useRef(onPlace);
  const first = useRef(view);
  const [isBlank, setBlank] = useState(false);
  const { address, missing } = tiles;
  useEffect(() => {
    choose.current = onPlace;
  });

  useEffect(() => {
    if (!frame.current) return undefined;
    const { latitude, longitude, zoom } = first.current;
    // Drawing on a canvas keeps thousands of markers fast.
    const made = map(frame.current, { renderer: canvas({ tolerance: 12 }), zoomControl: false });
    made.attributionControl.setPrefix(false);
    made.setView([latitude, longitude], zoom);
    tileLayer(address, { maxZoom: 19 })
      .on('tileload', () => setBlank(false))
      .on('tileerror', () => setBlank(true))
      .addTo(made);
    shown.current = made;
    const watch = new ResizeObserver(() => made.invalidateSize());
    watch.observe(frame.current);
    return () => {
      watch.disconnect();
      made.remove();
    };
  }, [address]);

  useEffect(() => {
    const markers = places.map((place) =>
      markerAt(place, { radius: 7, colour: COLOURS.place, title: place.title }).on('click', () =>
        choose.current(place.id),
      ),
    );
    for (const marker of markers) if (shown.current) marker.addTo(shown.current);
    return () => {
      for (const marker of markers) marker.remove();
    };
  }, [places]);

  useEffect(() => {
    const place = places.find(({ id }) => id === selected);
    const marker = place && markerAt(place, { radius: 11, colour: COLOURS.selected, title: place.title });
    if (shown.current) marker?.addTo(shown.current);
    return () => {
      marker?.remove();
    };
  }, [places, selected]);

  const [latitude, longitude] = [user?.latitude, user?.longitude];
  useEffect(() => {
    if (latitude === undefined || longitude === undefined || !shown.current) return undefined;
    const marker = markerAt({ latitude, longitude }, { radius: 8, colour: COLOURS.user });
    marker.addTo(shown.current);
    return () => {
      marker.remove();
    };
  }, [latitude, longitude]);

  // On phones each update creates new objects, so the contents are compared.
  const taken = JSON.stringify(way ?? []);
  useEffect(() => {
    const points = (JSON.parse(taken) as Point[]).map((point): [number, number] => [
      point.latitude,
      point.longitude,
    ]);
    const line = points.length > 1 ? polyline(points, { color: 'red', weight: 3.2, opacity: 1 }) : undefined;
    if (shown.current) line?.addTo(shown.current);
    return () => {
      line?.remove();
    };
  }, [taken]);

  const wanted = JSON.stringify(view);
  useEffect(() => {
    const { latitude, longitude, zoom } = JSON.parse(wanted) as MapView;
    shown.current?.setView([latitude, longitude], zoom);
  }, [wanted]);

  // The style isolates the z-index of the map's layers from the rest of the page.
  return (
    <div style={OVER_ALL}>
      <div ref={frame} style={OVER_ALL} />
      {isBlank && <div style={NOTE}>{missing}</div>}
    </div>
  );
}
