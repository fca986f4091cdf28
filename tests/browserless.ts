// Lets Node import the client's rendering modules, as long as nothing is drawn: at import time they only need a canvas
// and a user agent.
const nothing = { getContext: () => null };
Object.assign(globalThis, { document: { createElement: () => nothing } });
globalThis.navigator ??= { userAgent: '' } as Navigator;
