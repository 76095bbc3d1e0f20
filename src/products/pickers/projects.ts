import { parseJson } from '@/foundation/helper/parseJson';
import { isSameCode } from '@/widgets/picker/choice';

/** The projects whose own fields name the customer, whatever the office has called that field. */
export const ofCustomer = <Project extends { readonly project_details: string | null }>(
  projects: readonly Project[],
  customer: string,
): Project[] =>
  projects.filter(({ project_details }) =>
    Object.entries(Object(parseJson(project_details))).some(
      ([name, value]) => /cust/i.test(name) && isSameCode(value, customer),
    ),
  );
