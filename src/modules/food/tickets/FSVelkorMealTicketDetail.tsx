/*
 * Loads the tickets of one batch and lists them, with up to three ways on from each: the card
 * opens the row of pictures, one key shares a link through WeChat, and another opens a sheet that
 * saves the picture. The outer component only loads; Tickets holds the state, where `chosen` is
 * the index of the ticket in the sheet and `saving` says whether the sheet is open. The loaded
 * array itself travels on to the next screen, which therefore needs no request.
 */
import { Copy, Download, type LucideIcon } from 'lucide-react';
import { useMemo, useRef, useState } from 'react';
import { userUtil } from '@/api/session';
import { Loaded } from '@/components/Loaded';
import { PagedList, wholeList } from '@/components/list/PagedList';
import { NorBtn } from '@/components/NorBtn';
import { Sheet } from '@/components/overlay/Sheet';
import { Page } from '@/components/Page';
import { RecordCard } from '@/components/RecordCard';
import { savePicture } from '@/components/savePicture';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { forwardToWeChat } from '@/platform/forwardToWeChat';
import type { MealTicket } from '../api';
import { TicketApi } from './api';
import { fileNameOf, TicketPicture } from './TicketPicture';
import { ticketAddress, toneOf, validity } from './ticket';

/** All that were handed out, the used ones included. */
const ISSUED = 1;

/** The tickets of a batch, each to be handed to a guest as a link or as a picture. */
export default function FSVelkorMealTicketDetail() {
  const { couponMainId = '' } = useScreen<'FSVelkorMealTicketDetail'>().params;
  return (
    <Loaded load={() => TicketApi.GetAllCoupons({ couponMainId, couponStatus: ISSUED })} empty="这一批没有餐券">
      {(tickets) => <Tickets tickets={tickets} />}
    </Loaded>
  );
}

function Tickets({ tickets }: { tickets: MealTicket[] }) {
  // Goes into both the shared link and the picture; it is empty when there is no user or no
  // company name.
  const companyName = userUtil.getUser()?.companyName ?? '';
  const picture = useRef<HTMLDivElement>(null);
  const [chosen, setChosen] = useState(0);
  const [saving, setSaving] = useState(false);
  // Undefined if the index lies outside the list, hence the check before the picture is drawn.
  const ticket = tickets[chosen];
  // Finds a ticket's index by object identity, and that index is its row key. The rows must be the
  // very objects of `tickets`: a copy would not be found and would get the key "undefined".
  const places = useMemo(() => new Map(tickets.map((each, place) => [each, place])), [tickets]);
  const share = (webpageUrl: string) =>
    forwardToWeChat({
      title: 'Velkor用餐券',
      description: '尊敬的贵宾，点击领取用餐券',
      webpageUrl,
      words: '尊敬的贵宾，点击链接领取用餐券',
    });
  const save = async () => {
    // The sheet closes only on a truthy answer; otherwise it stays open and the key can be pressed
    // again.
    if (await savePicture(picture.current, fileNameOf(chosen))) setSaving(false);
  };
  return (
    <Page>
      <PagedList
        list={wholeList(tickets)}
        rowKey={(each) => String(places.get(each))}
        row={(each, place) => {
          // Undefined when no voucher page is configured, and the share key is then left out.
          const address = ticketAddress(companyName, each);
          return (
            <RecordCard
              title={each.memo}
              text={validity(each, 'card')}
              status={each.dataStatusCh ? [toneOf(each), each.dataStatusCh] : undefined}
              onPress={() => push('FSVelkorMealTicketSaveDetail', { data: tickets, selectedIndex: place })}
            >
              {address && <Key icon={Copy} text="复制" onPress={() => share(address)} />}
              <Key
                icon={Download}
                text="保存"
                onPress={() => {
                  // Both updates land in one render, so the sheet opens with this ticket already
                  // in it and `picture` refers to the right element.
                  setChosen(place);
                  setSaving(true);
                }}
              />
            </RecordCard>
          );
        }}
      />
      <Sheet
        visible={saving}
        title="保存餐券"
        onClose={() => setSaving(false)}
        footer={<NorBtn text="保存图片" onPress={save} className="min-h-12" />}
      >
        <div className="bg-page p-3">
          {ticket && (
            <TicketPicture
              ref={picture}
              ticket={ticket}
              companyName={companyName}
              place={`${chosen + 1} / ${tickets.length}`}
            />
          )}
        </div>
      </Sheet>
    </Page>
  );
}

/**
 * The icon is renamed with a capital because JSX takes a lowercase tag for an HTML element.
 */
const Key = ({ icon: Icon, ...key }: { icon: LucideIcon; text: string; onPress: () => unknown }) => (
  <NorBtn {...key} look="plain" icon={<Icon aria-hidden className="box-16" />} />
);
