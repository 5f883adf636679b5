type Value = string | number | boolean | null | undefined;
type Params = Readonly<Record<string, Value>>;

/** A path made from a template. It can stand wherever a path is expected, and turns into the filled-in text. */
export class RouteString {
  constructor(
    private readonly template: string,
    private readonly params: Params,
  ) {}

  /** Fills in a template. Placeholders without a value stay in it, encoded; 0 and an empty text count as no value. */
  static buildString(template: string, params: Params): string {
    return template.replace(/\{(\w+)\}/g, (placeholder, name: string) => {
      const text = String(params[name] || placeholder);
      // Dots alone aren't filled in: encoding doesn't change them, so the address would lead to another folder.
      return encodeURIComponent(/^\.{1,2}$/.test(text) ? placeholder : text);
    });
  }

  toString(): string {
    return RouteString.buildString(this.template, this.params);
  }
}

/** The names in braces of a template such as "/loans/{loan_id}/buy". */
type ParameterNames<Template extends string> =
  Template extends `${string}{${infer Name}}${infer Rest}` ? Name | ParameterNames<Rest> : never;

/** Makes a path from a template. Despite its name, this isn't a React hook, and can be called anywhere. */
export const useRouteTemplate = <const Template extends string>(
  template: Template,
  params: Readonly<Record<ParameterNames<Template>, Value>>,
) => new RouteString(template, params);
