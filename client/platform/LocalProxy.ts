import { GameTool } from '../app/GameTool.ts';
import { storage } from '../engine/platform/storage.ts';
import { BaseProxy } from '../facade/facade.ts';

/** Key-value storage on the device. Values are kept for each game version, or across versions with `isStatic`. */
export class LocalProxy extends BaseProxy {
  static override readonly NAME = 'LocalProxy';
  private lasting = '';
  private versioned = '';

  override onRegister(): void {
    this.lasting = `${this.facade.key}${GameTool.DEBUG_MODE ? '_debug' : '_release'}`;
    this.versioned = this.lasting + GameTool.GameVersion;
  }

  get<T>(key: string, otherwise?: T, isStatic = false): T | undefined {
    return (this.read(isStatic)[key] as T | null | undefined) ?? otherwise;
  }

  set(key: string, value: unknown, isStatic = false): void {
    this.setKVObj({ [key]: value }, isStatic);
  }

  setKVObj(values: Readonly<Record<string, unknown>>, isStatic = false): void {
    storage.set(this.name(isStatic), JSON.stringify({ ...this.read(isStatic), ...values }));
  }

  private name(isStatic: boolean): string {
    return isStatic ? this.lasting : this.versioned;
  }

  private read(isStatic: boolean): Record<string, unknown> {
    try {
      return Object(JSON.parse(storage.get(this.name(isStatic)) ?? '{}')) as Record<string, unknown>;
    } catch {
      return {};
    }
  }
}

declare module '../app/GameData.ts' {
  interface Proxies {
    LocalProxy: LocalProxy;
  }
}
