#pragma once

/// Options of the main window's pages that need one another, or others in the windows that they belong to.
void followPageRules();
