/**
 * The text of a call that a page can run. Compilers may name functions through a helper
 * that doesn't exist over there, hence the first line of the result.
 */
export function pageScript<A extends unknown[]>(script: (...args: A) => unknown, ...args: A): string {
  const values = args.map((value) => JSON.stringify(value) ?? 'undefined').join(', ')
  return `(() => { const __name = (value) => value; return (${script})(${values}) })()`
}
