#pragma once

class Stage;

/// Some ways of showing captions exclude one another, others need one another: vertical writing, wrap-around,
/// readings and colours, captions of several writers side by side. The option that was ticked last counts,
/// and the others follow it.
void followDisplayRules(Stage &stage);
