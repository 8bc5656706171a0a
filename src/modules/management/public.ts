/** What other areas use of the company's management: the widgets of a home. */
export { arrange, homePageComponentList, personalWidgets, rearranged } from './workbench/personalWidgets';
