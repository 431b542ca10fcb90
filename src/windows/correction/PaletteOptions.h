#pragma once

// Options that several parts of the palette and its typists ask for.

/// "入力をパレットに送信する"
bool typesForPalette();
/// "ﾊﾟﾚｯﾄ連動": the boxes of all palettes hold the same, so no line moves up.
bool linksPalettes();
/// "遠隔フォロー用に表示文を入れる": the palette shows what the audience reads.
bool paletteFollowsDisplay();
/// "Ctrl+abefkショートカットキー"
bool paletteHasCaretKeys();
