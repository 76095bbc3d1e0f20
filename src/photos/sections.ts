/** Photos grouped by type, in the order of the types. Types without photos have no section. */

export interface Section<Photo> {
  readonly title: string;
  readonly photos: readonly Photo[];
}

export const sectionsOf = <Photo extends { readonly upload_type_name: string }>(
  types: readonly string[],
  photos: readonly Photo[],
): Section<Photo>[] =>
  types
    .map((title) => ({ title, photos: photos.filter((photo) => photo.upload_type_name === title) }))
    .filter((section) => section.photos.length > 0);

type Sections<Photo> = readonly Section<Photo>[];

/** Appends the photos to the section with this title, or adds a new section at the end. */
export const withPhotos = <Photo>(
  sections: Sections<Photo>,
  title: string,
  photos: readonly Photo[],
): Sections<Photo> =>
  sections.some((section) => section.title === title)
    ? sections.map((section) =>
        section.title === title ? { title, photos: [...section.photos, ...photos] } : section,
      )
    : [...sections, { title, photos }];

type NamedPhoto = { readonly upload_filename: string };

/** Removes photos and sections that become empty, except the one named by `kept`. */
export const withoutPhotos = <Photo extends NamedPhoto>(
  sections: Sections<Photo>,
  names: ReadonlySet<string>,
  kept?: string,
): Sections<Photo> =>
  sections
    .map(({ title, photos }) => ({
      title,
      photos: photos.filter((photo) => !names.has(photo.upload_filename)),
    }))
    .filter(({ title, photos }) => photos.length > 0 || title === kept);

export const movedTo = <Photo extends NamedPhoto>(
  sections: Sections<Photo>,
  names: ReadonlySet<string>,
  title: string,
): Sections<Photo> => {
  const moved = sections.flatMap(({ photos }) => photos).filter((photo) => names.has(photo.upload_filename));
  return withPhotos(withoutPhotos(sections, names, title), title, moved);
};
