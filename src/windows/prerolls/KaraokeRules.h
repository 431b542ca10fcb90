#pragma once

class KaraokeRemote;

/// What the buttons and options of the two karaoke pages do: their colours, the switches of the display PC,
/// and that only one of them shows its colour.
void followKaraokeRules(KaraokeRemote &lines, KaraokeRemote &characters);
