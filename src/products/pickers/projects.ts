import { isJSONparsable } from '@/foundation/helper/values';
import { isSameCode } from '@/widgets/picker/choice';

/** The projects whose own fields name the customer, whatever the office has called that field. */
export const ofCustomer = <Project extends { readonly project_details: string | null }>(
  projects: readonly Project[],
  customer: string,
): Project[] =>
  projects.filter(({ project_details }) =>
    Object.entries(Object(isJSONparsable(project_details))).some(
      ([name, value]) => /cust/i.test(name) && isSameCode(value, customer),
    ),
  );
