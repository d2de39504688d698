/** Creates one object per name, and returns the same one for every later call with that name. */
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
