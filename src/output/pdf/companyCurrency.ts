import { runtime } from '@/foundation/state/flags';
import { written } from './html';

/**
 * The built-in templates name the ringgit, also in words. Puts the company's currency there, escaped for the
 * template's format.
 */
export const inCompanyCurrency = (template: string, escaped: (text: string) => string = written): string => {
  const currency = runtime.currency?.trim() ?? '';
  if (/^(RM|MYR)?$/i.test(currency)) return template;
  return template.replace(/\bRING+IT MALAYSIA\b|\bRM\b/g, () => escaped(currency));
};
