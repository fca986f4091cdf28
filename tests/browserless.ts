// Lets what draws be loaded where there is no browser, as long as nothing is drawn: on loading, it only asks for a canvas
// and for whom it is with.
const nothing = { getContext: () => null };
Object.assign(globalThis, { document: { createElement: () => nothing } });
globalThis.navigator ??= { userAgent: '' } as Navigator;
