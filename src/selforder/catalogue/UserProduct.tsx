/*
 * Shows the catalogue without a category, under the general products title.
 */
import { Catalogue } from './Catalogue';
import { catalogueTexts } from './catalogueTexts';

export const UserProduct = () => <Catalogue title={catalogueTexts().products} pause={500} />;
