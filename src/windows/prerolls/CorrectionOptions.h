#pragma once

/// The page "自訂": which texts are corrected, and where the rules come from.
void followCorrectionOptions();
