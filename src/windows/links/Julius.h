#pragma once

/// The buttons that start the speech recogniser Julius and what belongs to it.
void followJuliusButtons();
