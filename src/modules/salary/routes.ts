/** Pay slips and labour contracts. */
export const routes = {};
