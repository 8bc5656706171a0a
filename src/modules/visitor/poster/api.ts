import { client } from '@/api/client';
import type { Channel } from '../api';

const { post, postGet, load } = client();

export const PosterApi = {
  GetCompanyName: load<string | null>('/api/Visitor/GetCompanyName'),
  /** The channel's code, the same until it is replaced. */
  AddInvitationTemplate: postGet<{ type: Channel }, string>('/api/Visitor/AddInvitationTemplate'),
  AfreshInvitationTemplate: post<{ type: Channel }>('/api/Visitor/AfreshInvitationTemplate'),
};
