import { translate } from '@/translations';

/** The error of every back-end call: one of the codes below, and a text that may be shown to the user. */
export class ApiException extends Error {
  static ERROR_NULL = 1;
  static ERROR_FALSE = 2;
  static ERROR_TOKEN_EXPIRED = 3;
  static ERROR_CONNECT = 4;
  static ERROR_NETWORK = 5;
  static ERROR_PARSE = 6;
  static ERROR_SSL = 7;
  static ERROR_UNAUTHORIZED = 8;
  static ERROR_FORBIDDEN = 9;
  /** Whoever asked has left this page to somebody else, who needn't hear of it. */
  static ERROR_LEFT = 10;
  /** The company doesn't have this service. */
  static ERROR_MISSING = 11;
  static ERROR_UNKNOWN = 9999;

  readonly code: number;
  /** The token that the back end refused, when it did: it may no longer be the current one. */
  readonly refusedToken?: string;
  /** The request surely changed nothing: it never left the phone, or nobody was there to take it. */
  unsent = false;
  /** Nobody waited any longer: the server may still be at it. */
  timedOut = false;
  /** It answers a call that changes the server's records. */
  ofChange = false;
  /** What the user can do about it, as the words of a key that asks again, such as "登录客户系统". */
  remedy?: string;

  constructor(code: number, message = '', refusedToken?: string) {
    super(message);
    this.name = 'ApiException';
    this.code = code;
    this.refusedToken = refusedToken;
  }

  get tokenRefused() {
    return this.code === ApiException.ERROR_TOKEN_EXPIRED || this.code === ApiException.ERROR_UNAUTHORIZED;
  }

  get isOthers() {
    return this.code === ApiException.ERROR_LEFT;
  }

  /** The server was reached and said no: the same question will get the same answer. */
  get isRefusal() {
    const { ERROR_CONNECT, ERROR_NETWORK, ERROR_PARSE } = ApiException;
    return ![ERROR_CONNECT, ERROR_NETWORK, ERROR_PARSE].includes(this.code);
  }

  /**
   * No answer came to something that changes the server's records: it may have been done all the same. The person is
   * told so, what the screens show is loaded again, and it goes out anew only on purpose.
   */
  get mayHaveArrived() {
    return this.ofChange && !this.isRefusal && !this.unsent;
  }

  override toString() {
    return `code: ${this.code}, message: ${this.message}`;
  }
}

/** A "no" of the application's own: whoever catches it shows the text like a server's. */
export const refusal = (text: string) => new ApiException(ApiException.ERROR_NULL, text);

/** For what goes on after a failure: once somebody else has signed in, it would go on in their name. */
export function goOnAfter(error: unknown): undefined {
  if (error instanceof ApiException && error.isOthers) throw error;
}

/** For operations whose empty answer means that nothing was done: passes the answer on, or fails with the text. */
export function taken<Answer>(answer: Answer, text = translate('platform.unknown_error')): NonNullable<Answer> {
  if (!answer) throw refusal(text);
  return answer;
}
