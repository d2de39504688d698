/** Makes something once for each name, and answers the same whenever it is asked for by that name again. */
export function oneOfEach<Name, Made extends object>(make: (name: Name) => Made): (name: Name) => Made {
  const all = new Map<Name, Made>();
  return (name) => {
    const known = all.get(name);
    if (known) return known;
    const made = make(name);
    all.set(name, made);
    return made;
  };
}
