#pragma once

// Keys that work while a roll is a desk for review: roll 1 for recognised speech ("ﾛｰﾙ1確認修正"), roll 3 for
// the captions that were shown ("ロール3に表示を残す(F6訂正送信)").

void addReviewKeys();

/// F6 in roll 1 collects words for the speech recogniser in roll 3
/// ("ロール1F6でロール3「単語・読み」リスト").
void addWordKey();
