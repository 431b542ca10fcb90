#pragma once

/// "設定反映": a few choices of the page "選択" set the many options that they stand for, and the page
/// reports what was set. It makes a beginner's PC ready for the hall.
void followQuickSetup();
