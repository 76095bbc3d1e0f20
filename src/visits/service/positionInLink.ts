interface Position {
  readonly latitude: number;
  readonly longitude: number;
}

/** The position in the link of a map, "…?q=3.1,101.6"; nothing in any other text. */
export const positionInLink = (text: string): Position | undefined => {
  const parts = text.split('?q=')[1]?.split(',') ?? [];
  const [latitude = Number.NaN, longitude = Number.NaN] = parts.map(Number.parseFloat);
  const isPosition = parts.length === 2 && Number.isFinite(latitude) && Number.isFinite(longitude);
  return isPosition ? { latitude, longitude } : undefined;
};
