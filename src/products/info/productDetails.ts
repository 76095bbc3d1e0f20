import { isJSONparsable } from '@/foundation/helper/values';
import { isObject } from '@/foundation/TypeChecks';

/** The company's own details of a product, one a line. */
export const getProductUDFstring = (details: string | null | undefined): string => {
  const parsed = isJSONparsable(details);
  if (!isObject(parsed) || Array.isArray(parsed)) return details ?? '';
  return Object.entries(parsed)
    .map(([name, value]) => `${name.toUpperCase()}: ${value || '-'}`)
    .join('\n');
};
