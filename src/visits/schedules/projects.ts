import { parseJson } from '@/foundation/helper/parseJson';
import { asText, recordsOf, type ServerRecord } from '@/storage/access/toRow';
import type { Row } from '@/storage/schema/tables';

/** The projects that a job belongs to. */

export interface JobProject {
  readonly code: string;
  readonly name: string;
}

/** Those that have a description: it is how people know them. */
export const readProjects = (text: unknown): readonly JobProject[] =>
  recordsOf(typeof text === 'string' ? parseJson(text) : text)
    .map(({ project_code, project_desc }) => ({ code: asText(project_code), name: asText(project_desc) }))
    .filter(({ name }) => name !== '');

const labelOf = (key: string): string =>
  (/udf_/i.test(key) ? key.replaceAll('UDF_', '') : key.replaceAll('_', ' ')).toUpperCase();

const detailsIn = (details: unknown): ServerRecord => {
  const read = typeof details === 'string' ? parseJson(details) : details;
  return typeof read === 'object' && read !== null ? (read as ServerRecord) : {};
};

interface ProjectField {
  readonly label: string;
  readonly value: string;
}

/** Everything that is known of a project, the company's own fields included. */
export const projectFields = ({ project_details, ...project }: Row<'project_info'>): ProjectField[] =>
  Object.entries<unknown>({ ...project, ...detailsIn(project_details) }).map(([key, value]) => ({
    label: labelOf(key),
    value: value && value !== '0' ? asText(value) : '-',
  }));
