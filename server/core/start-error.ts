/** An error that whoever starts the server can mend. Only its message is printed, without a stack trace. */
export class StartError extends Error {}
