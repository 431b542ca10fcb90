#pragma once

/// Qt's text boxes crash when they paste from a clipboard that offers nothing, as one does whose owner has
/// just ended. Keeps such pastes away from all boxes of the program.
void refuseEmptyPastes();
