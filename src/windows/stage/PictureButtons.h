#pragma once

class Stage;

/// The buttons that load and clear pictures for the display: the two backgrounds, and those of the codes `a
/// to `h.
void followPictureButtons(Stage &stage);
