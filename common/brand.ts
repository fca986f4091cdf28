// The names under which the game appears. Texts, tables, pictures and the page's title all take them from here.

export const GAME_TITLE = 'Tindrel';
/** As in the logo and the user agreement. */
export const MAKER_NAME = 'Ombrelle';
/** As on the settings screen. */
export const DEVELOPER_NAME = 'Ombrellecorp';
