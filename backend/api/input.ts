import type { FastifyRequest } from 'fastify';
import { isRecord } from '#/core/isRecord';
import { refuse } from './envelope';

const HIGHEST_AMOUNT = 1e10;

/**
 * What a request says, whether in its path, its query or its body. A field that is missing, empty or of another
 * kind reads as nothing; the `required…` readers refuse the request instead.
 */
export class Input {
  private readonly fields: Record<string, unknown>;

  constructor(fields: unknown) {
    this.fields = isRecord(fields) ? fields : {};
  }

  /** A body that is a list is found under the name `items`. */
  static of({ query, body, params }: FastifyRequest): Input {
    const sources = [query, Array.isArray(body) ? { items: body } : body, params].filter(isRecord);
    return new Input(Object.fromEntries(sources.flatMap(Object.entries)));
  }

  /** Everything as it came, for records that are only kept and handed back. */
  all(): Record<string, unknown> {
    return { ...this.fields };
  }

  text(name: string): string | undefined {
    return asText(this.fields[name]);
  }

  number(name: string): number | undefined {
    const value = Number(this.text(name));
    return Number.isFinite(value) ? value : undefined;
  }

  /** A sum of money, 0 when it is missing. One that no home costs is refused. */
  amount(name: string): number {
    const value = this.number(name) ?? 0;
    return value < HIGHEST_AMOUNT ? value : refuse('请输入正确的价格');
  }

  flag(name: string): boolean {
    return [true, 'true', 1, '1'].some((yes) => yes === this.fields[name]);
  }

  /** A list in a body, items joined by commas in a query, or a single value. */
  texts(name: string): string[] {
    const value = this.fields[name];
    return (typeof value === 'string' ? value.split(',') : [value].flat()).flatMap((item) => asText(item) ?? []);
  }

  numbers(name: string): number[] {
    return this.texts(name).map(Number).filter(Number.isFinite);
  }

  record(name: string): Input {
    return new Input(this.fields[name]);
  }

  records(name: string): Input[] {
    return [this.fields[name]]
      .flat()
      .filter(isRecord)
      .map((item) => new Input(item));
  }

  requiredText(name: string, message = `缺少参数 ${name}`): string {
    return this.text(name) ?? refuse(message);
  }

  requiredNumber(name: string, message = `参数 ${name} 应为数字`): number {
    return this.number(name) ?? refuse(message);
  }

  mobile(name = 'mobile'): string {
    const mobile = this.requiredText(name, '请输入手机号');
    return /^1[3-9]\d{9}$/.test(mobile) ? mobile : refuse('请输入正确的手机号');
  }
}

function asText(value: unknown): string | undefined {
  return typeof value === 'string' || typeof value === 'number' ? String(value).trim() || undefined : undefined;
}
