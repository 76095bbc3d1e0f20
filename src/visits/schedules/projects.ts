/*
 * Reads a job's projects and lists the fields of one project for display. Both take stored JSON as
 * text or already parsed, and text that can't be parsed gives no projects or no custom fields
 * instead of an error.
 */
import { parseJson } from '@/foundation/helper/parseJson';
import { asText, recordsOf, type ServerRecord } from '@/storage/access/toRow';
import type { Row } from '@/storage/schema/tables';

export interface JobProject {
  readonly code: string;
  readonly name: string;
}

/** Only projects with a description, since users know them by it. */
export const readProjects = (text: unknown): readonly JobProject[] =>
  recordsOf(typeof text === 'string' ? parseJson(text) : text)
    .map(({ project_code, project_desc }) => ({ code: asText(project_code), name: asText(project_desc) }))
    .filter(({ name }) => name !== '');

/**
 * "UDF_SITE_NO" becomes "SITE_NO" and keeps its other underscore, while "project_code" becomes
 * "PROJECT CODE".
 */
const labelOf = (key: string): string =>
  (/udf_/i.test(key) ? key.replaceAll('UDF_', '') : key.replaceAll('_', ' ')).toUpperCase();

/**
 * The result is spread after the project's own fields, so a detail with the same key wins.
 */
const detailsIn = (details: unknown): ServerRecord => {
  const read = typeof details === 'string' ? parseJson(details) : details;
  return typeof read === 'object' && read !== null ? (read as ServerRecord) : {};
};

interface ProjectField {
  readonly label: string;
  /**
   * A dash stands for null, empty text, 0 and the text "0".
   */
  readonly value: string;
}

/** All known fields of a project, including custom ones. */
export const projectFields = ({ project_details, ...project }: Row<'project_info'>): ProjectField[] =>
  Object.entries<unknown>({ ...project, ...detailsIn(project_details) }).map(([key, value]) => ({
    label: labelOf(key),
    value: value && value !== '0' ? asText(value) : '-',
  }));
