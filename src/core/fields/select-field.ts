import { z } from 'zod';

import { FieldCore } from './field-core';
import { quoteName } from './name-list';
import { type ISelectFieldChoice, type ISelectFieldOptions, selectFieldOptionsSchema } from './select-choice';

const nameSchema = z.string();

interface IKnownChoices {
  key: string;
  byName: ReadonlyMap<string, ISelectFieldChoice>;
  namesByTrimmed: ReadonlyMap<string, string>;
}

/**
 * The choices of each field by name. They are kept outside of the field, which holds only the properties of its record.
 */
const knownChoices = new WeakMap<SelectFieldCore, IKnownChoices>();

/** A field whose cells hold names of its choices. */
export abstract class SelectFieldCore extends FieldCore {
  override options!: ISelectFieldOptions;

  static defaultOptions(): ISelectFieldOptions {
    return { choices: [] };
  }

  /**
   * The choices by name. The map is made anew when a name or an id changes, but not for a new colour: read colours from
   * the options.
   */
  get innerChoicesMap(): ReadonlyMap<string, ISelectFieldChoice> {
    return this.getKnownChoices().byName;
  }

  /**
   * Finds the choice with this name and gives the name as the choice has it. Blanks around a name don't count, as they
   * are lost wherever a text is read.
   */
  protected findChoiceName(name: string): string | undefined {
    const { byName, namesByTrimmed } = this.getKnownChoices();
    return byName.has(name) ? name : namesByTrimmed.get(name.trim());
  }

  override cellValue2String(value?: string | string[] | null): string {
    return Array.isArray(value) ? value.map((name) => this.item2String(name)).join(', ') : (value ?? '');
  }

  item2String(name?: string | null): string {
    if (name == null) return '';
    return this.isMultipleCellValue ? quoteName(name) : name;
  }

  validateOptions() {
    return selectFieldOptionsSchema.safeParse(this.options);
  }

  validateCellValue(value: unknown): z.ZodSafeParseResult<unknown> {
    const result = this.validateItems(nameSchema, value);
    if (!result.success || result.data === null) return result;
    const names = [result.data as string | string[]].flat().map((name) => this.findChoiceName(name));
    const message = `${value} is not one of the choice names`;
    const problems = names.flatMap((name, at) =>
      name === undefined ? [{ code: 'custom' as const, path: this.isMultipleCellValue ? [at] : [], message }] : [],
    );
    if (problems.length) return { success: false, error: new z.ZodError(problems) };
    return { success: true, data: this.isMultipleCellValue ? names : names[0] };
  }

  private getKnownChoices(): IKnownChoices {
    // Some fields have no options, such as a broken lookup.
    const { choices = [] } = this.options;
    const key = JSON.stringify(choices.map(({ id, name }) => [id, name]));
    const known = knownChoices.get(this);
    if (known?.key === key) return known;
    const renewed = {
      key,
      byName: new Map(choices.map((choice) => [choice.name, choice])),
      namesByTrimmed: new Map(choices.map(({ name }) => [name.trim(), name])),
    };
    knownChoices.set(this, renewed);
    return renewed;
  }
}
