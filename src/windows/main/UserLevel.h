#pragma once

/// From "初心者用" to "上級者用（全機能）": everybody sees the options that they need, and no others.
enum class UserLevel { Beginner, Basic, Applied, Diverse, Expert };

/// Lets the level buttons of the page "選択" show and hide options.
void followUserLevel();

void ApplyUserLevel(UserLevel level);
/// That of the chosen button; the lowest while none is chosen.
UserLevel chosenUserLevel();
