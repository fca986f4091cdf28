/** One entry of the server list as it is received. Any field may be missing. */
export interface ServerEntry {
  readonly server_id?: number;
  readonly server_name?: string;
  /** The server's status labels, separated by commas, such as "新服". */
  readonly sign?: string;
  /** The server's host and port. */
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
