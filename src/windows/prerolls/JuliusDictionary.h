#pragma once

/// "発音辞書登録": the speech recogniser's own tool teaches it the words of roll 3.
void registerWords();
