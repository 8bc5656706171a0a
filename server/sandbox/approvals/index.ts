import { issueToken } from '../base/sandbox';
import './fileService';
import { kanban } from './requests';
import './settings';
import './tasks';

/** A token of this back end's own. It speaks for whoever has signed in, whatever name the query holds. */
kanban.post('/masterapi/auth/qrcode/direct-token', '', ({ company, me }) => ({
  token: issueToken(company, me, me.tenants[0]!),
  expiresIn: 7200,
}));
