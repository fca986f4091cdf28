// The files that the content build writes and that client and server read.

export type TableFormat = 'json' | 'xml';

export const DATA_FOLDER = 'res/data/';
/** One banned word a line. */
export const BANNED_WORDS_FILE = 'shield.utf8';
/** Each archive holds all tables in one format, and the banned words. */
export const ARCHIVE_FILES: Readonly<Record<TableFormat, string>> = { json: 'data.zip', xml: 'data_xml.zip' };

/** The play runtime's edition uses the real servers only once this file can be fetched and has this text. */
export const PUBLISH_CREDENTIAL = {
  path: 'res/publishcredential/wanyiwan_publish_1535102652711.txt',
  text: 'wanyiwan_publish.txt',
};
