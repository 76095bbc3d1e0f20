import { isSameCode } from '@/foundation/helper/isSameCode';
import { parseJson } from '@/foundation/helper/parseJson';

/** Returns the projects that name the customer in one of their fields. The field's name varies. */
export const projectsOf = <Project extends { readonly project_details: string | null }>(
  projects: readonly Project[],
  customer: string,
): Project[] =>
  projects.filter(({ project_details }) =>
    Object.entries(Object(parseJson(project_details))).some(
      ([name, value]) => /cust/i.test(name) && isSameCode(value, customer),
    ),
  );
