/** The address with the first value of each parameter: screens expect one, and the router gives a list for several. */
export function singleParameters(address: string): string {
  const [, path = address, query = '', hash = ''] = /^([^?#]*\?)([^#]*)(.*)$/.exec(address) ?? [];
  const names = new Set<string | undefined>();
  const first = query.split('&').filter((parameter) => {
    const [name] = parameter.split('=');
    return !names.has(name) && names.add(name);
  });
  return path + first.join('&') + hash;
}
