/*
 * Renders the list and the form for two kinds of value, reception levels and visitor categories,
 * from one description of each. An Attribute object carries the server's code for the kind, its
 * label and two route names, so the screens that use it hold no logic. A press on a row pushes the
 * form route with that row as `item`. The form saves through SettingsApi and then pushes the list
 * route.
 */
import { taken } from '@/api/ApiException';
import { RecordForm } from '@/components/form/RecordForm';
import { push } from '@/navigation/NavigationService';
import { useHeader } from '@/navigation/useScreen';
import { type AttributeValue, FKApiService, RECEPTION_LEVELS, VISITOR_CATEGORIES } from '../api';
import { SettingsApi } from './api';
import { OrderedList } from './OrderedList';

/** One of the lists that the company keeps itself. */
interface Attribute {
  code: string;
  /** What one of its values is called. */
  name: string;
  /**
   * Routes, not components: the list pushes `form` to edit or add, and the form pushes `list` once
   * it is done.
   */
  form: 'FKAddInfoReceptionLevel' | 'FKAddInfoVisitorCategory';
  list: 'FKReceptionLevelSetting' | 'FKVisitorCategorySetting';
}
export const receptionLevels: Attribute = {
  code: RECEPTION_LEVELS,
  name: '接待等级',
  form: 'FKAddInfoReceptionLevel',
  list: 'FKReceptionLevelSetting',
};
export const visitorCategories: Attribute = {
  code: VISITOR_CATEGORIES,
  name: '访客类型',
  form: 'FKAddInfoVisitorCategory',
  list: 'FKVisitorCategorySetting',
};

/** Its values, to rename, to add, to remove and to put in order. */
export const AttributeList = ({ of: { code, name, form } }: { of: Attribute }) => (
  <OrderedList<AttributeValue>
    title={name}
    load={() => FKApiService.GetAttrValueTenantList({ code })}
    text={({ text }) => text}
    onPress={(item) => push(form, { title: `编辑${name}`, item })}
    remove={({ id }) => SettingsApi.DelteAttrValueTenant({ id })}
    saveOrder={(attrValueTenantEditDtos) => SettingsApi.SortAttrValueTenant({ attrValueTenantEditDtos })}
    add={{ text: `添加新的${name}`, onPress: () => push(form, { title: `新增${name}` }) }}
  />
);

export interface AttributeFormParams {
  title?: string;
  /** The value to rename; without it a new one is added. */
  item?: AttributeValue;
}

/** The name of one value. */
export const AttributeForm = ({ of, title, item }: AttributeFormParams & { of: Attribute }) => {
  const { code: attrDefCode, name } = of;
  useHeader({ title: title || `新增${name}` });
  // Runs for an edit. The `item` from the route gives just its id; text, memo and sort are read
  // afresh, so that saving doesn't write back what the row held when it was pressed. If the id is
  // no longer among the values, `taken` gets undefined and the words for that case.
  const load = async () => {
    const values = await FKApiService.GetAttrValueTenantList({ code: attrDefCode });
    const value = taken(
      values?.find(({ id }) => id === item?.id),
      `这个${name}已经不在了`,
    );
    return { text: value.text, value };
  };
  return (
    <RecordForm<{ text: string; value?: AttributeValue }>
      changes
      initial={item ? load : { text: '' }}
      groups={[
        { fields: [{ name: 'text', label: name, kind: 'text', required: `请输入${name}`, placeholder: '必填' }] },
      ]}
      submitText="platform.save_btn"
      send={({ text, value }) => {
        // `value` comes from `load`, so it is missing when the form was opened without an item,
        // and that means adding.
        if (!value) return SettingsApi.AddAttrValueTenant({ text, attrDefCode });
        const { id, code, memo, sort } = value;
        return SettingsApi.EditAttrValueTenant({ text, code, memo, sort, attrDefCode, id });
      }}
      done={{ list: () => void push(of.list) }}
    />
  );
};
