/** An `XMLHttpRequest` as far as uploads use it: what it sends takes the way of `fetch`, wherever a test leads that. */
export class FetchedUpload {
  upload = {};
  timeout = 0;
  status = 0;
  responseText = '';
  onload?: () => void;
  onerror?: (error: unknown) => void;
  private url = '';
  private method = '';
  private sent: Record<string, string> = {};
  private received = '';

  open(method: string, url: string) {
    Object.assign(this, { method, url });
  }
  setRequestHeader(name: string, value: string) {
    this.sent[name] = value;
  }
  getAllResponseHeaders() {
    return this.received;
  }
  async send(body: BodyInit) {
    try {
      const answer = await fetch(this.url, { method: this.method, headers: this.sent, body });
      this.status = answer.status;
      this.received = [...answer.headers].map(([name, value]) => `${name}: ${value}\r\n`).join('');
      this.responseText = await answer.text();
      this.onload?.();
    } catch (error) {
      this.onerror?.(error);
    }
  }
}
