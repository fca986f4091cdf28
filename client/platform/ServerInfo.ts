/** What the list says of a server. Any of it may be missing. */
export interface ServerEntry {
  readonly server_id?: number;
  readonly server_name?: string;
  /** Marks, separated by commas. */
  readonly sign?: string;
  /** Host and port. */
  readonly login_server?: string;
}

export class ServerInfo {
  readonly server_id: number;
  readonly server_name: string;
  readonly sign: readonly string[];
  readonly login_server: string;

  constructor({ server_id, server_name, sign, login_server }: ServerEntry) {
    this.server_id = server_id ?? 0;
    this.server_name = server_name ?? '';
    this.sign = (sign ?? '').split(',');
    this.login_server = login_server ?? '';
  }

  get inMaintain(): boolean {
    return this.sign.includes('维护');
  }
}
