/*
 * Shows the switches for three ways to invite or register visitors, and below them the entries to
 * the more detailed settings. `Loaded` reads the configuration and hands it down together with
 * `reload`. Turning a switch reads the configuration once more, sends the three switches together
 * and reloads, so what is shown comes from the server and not from local state.
 */
import { Switch } from 'antd-mobile';
import { Clock, Layers, type LucideIcon, QrCode, Tags, Users } from 'lucide-react';
import { Card } from '@/components/Card';
import { EntryList } from '@/components/EntryList';
import { FormRow } from '@/components/FormRow';
import { Loaded } from '@/components/Loaded';
import { Page } from '@/components/Page';
import { useOnePress } from '@/components/useOnePress';
import { whileHere } from '@/components/whileHere';
import { FKApiService, type VisitorConfig } from '../api';
import { hoursWords } from '../parts/hours';
import { SettingsApi } from './api';

/**
 * The label and the configuration field behind it. `as const` keeps the field names literal, so
 * `press` accepts no other name.
 */
const channels = [
  ['启用微信邀请', 'isWeiXinInvitation'],
  ['启用邀请海报', 'isPosterInvitation'],
  ['启用现场登记', 'isOnSiteRegistration'],
] as const;

/**
 * These entries need nothing from the configuration. The one for the hours is added after them in
 * the screen, because its detail shows the hours that are set.
 */
const ways: [title: string, icon: LucideIcon, route: string][] = [
  ['重置邀请二维码', QrCode, 'FKResetQRCode'],
  ['被访人员名单', Users, 'FKIntervieweeSetting'],
  ['接待等级设置', Layers, 'FKReceptionLevelSetting'],
  ['访客类型设置', Tags, 'FKVisitorCategorySetting'],
];

/** A company that has never set anything: nobody is invited yet. */
const nothingSet: VisitorConfig = {
  id: null,
  isWeiXinInvitation: false,
  isPosterInvitation: false,
  isOnSiteRegistration: false,
};
/**
 * Used for the first reading and again before a save, so both get a whole configuration even when
 * the server has none.
 */
const loadConfig = async () => (await FKApiService.GetSysConfig()) ?? nothingSet;

/** How the company receives visitors. Each switch is saved as it is turned. */
export default function FKVisitorSetting() {
  return (
    <Loaded load={loadConfig}>
      {(config, reload) => (
        <Page>
          <Switches config={config} reload={reload} />
          <EntryList
            entries={[
              ...ways.map(([title, icon, route]) => ({ title, icon, route, hue: 'site' as const })),
              {
                title: '允许接待时间段',
                icon: Clock,
                hue: 'site',
                route: 'FKReceptionTimeInfo',
                detail: hoursWords(config),
              },
            ]}
          />
        </Page>
      )}
    </Loaded>
  );
}

const Switches = ({ config, reload }: { config: VisitorConfig; reload: () => Promise<void> }) => {
  // A switch shows what the server has: it turns when that has taken it. The others go along as they are by now.
  const { busy, press } = useOnePress(async (name: (typeof channels)[number][1], on: boolean) => {
    // The configuration on the screen may be old by now. When the user leaves during this reading,
    // nothing is sent.
    const now = await whileHere(loadConfig);
    // With the server at true, true, false, turning off 'isPosterInvitation' sends true, false,
    // false. `!!` makes a missing field false.
    const switches = Object.fromEntries(channels.map(([, each]) => [each, each === name ? on : !!now[each]]));
    await SettingsApi.EditSysConfig({ id: now.id, ...switches });
    // Has to follow the save: `checked` reads `config`, which changes with this reload.
    await reload();
  });
  return (
    <Card className="px-4 py-1">
      <div className="divide-y divide-line">
        {channels.map(([label, name]) => (
          <FormRow key={name} label={label}>
            <Switch
              aria-label={label}
              checked={!!config[name]}
              disabled={busy}
              onChange={(on) => void press(name, on)}
            />
          </FormRow>
        ))}
      </div>
    </Card>
  );
};
