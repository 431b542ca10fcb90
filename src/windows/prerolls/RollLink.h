#pragma once

/// Rolls of several PCs go along with one another: each sends the line of its caret, and goes to those it
/// gets.
void followLinks();

/// Tells the members where the caret of the roll stands now, if that roll leads.
void sendLink(int roll, int line);
