// Stands for every plug-in: writes down what it is told, and calls back whatever a test has it say. As BARE
// it has a window and nothing else.

#include <cstdio>
#include <cstdlib>

using TakeText = void (*)(const char *text);

namespace {

// Adds one line to the record, the name, a blank and the text, as in "ext_page_show hello".
// PLUG_IN_CALLS has to name the record's file before the first call. An empty text still leaves
// the blank behind the name.
void note(const char *what, const char *text)
{
    // Appending and closing on each call keeps the earlier lines and lets a test read the record
    // between two calls.
    std::FILE *calls = std::fopen(std::getenv("PLUG_IN_CALLS"), "a");
    if (!calls) // the test is over, and its folder gone
        return;
    std::fprintf(calls, "%s %s\n", what, text);
    std::fclose(calls);
}

// Nothing uses this when BARE is defined, hence the attribute. All the setters below write to the
// same two places, so the last one called wins.
[[maybe_unused]] TakeText callbacks[2];

// Its destructor runs when the library is unloaded, or at the end of the process, and so puts the
// release on record.
struct Life
{
    ~Life() { note("released", ""); }
} const life;

} // namespace

// The name serves twice, as the exported symbol and, through #name, as the word in the record.
// extern "C" keeps the symbol unmangled, so it can be looked up by that name.
#define TAKES_TEXT(name)                                                                                     \
    extern "C" void name(const char *text)                                                                   \
    {                                                                                                        \
        note(#name, text);                                                                                   \
    }

// These seven are exported in either form; the functions further down exist only without BARE.
TAKES_TEXT(ext_cam_show)
TAKES_TEXT(ext_cam_net_show)
TAKES_TEXT(ext_cam_in_show)
TAKES_TEXT(ext_page_show)
TAKES_TEXT(ext_bra_show)
TAKES_TEXT(ext_brb_show)
TAKES_TEXT(ext_voice_show)

#ifndef BARE

TAKES_TEXT(sub_voxa_sendmessage)
TAKES_TEXT(sub_voxa_monitor)
TAKES_TEXT(sub_voxa_undo)
TAKES_TEXT(ext_cam_sndip)
TAKES_TEXT(ext_cam_sndleaderip)
TAKES_TEXT(ext_cam_sousa)
TAKES_TEXT(ext_cam_net_sndpartnerip)
TAKES_TEXT(ext_cam_net_sousa)
TAKES_TEXT(ext_cam_in_sndip)
TAKES_TEXT(ext_page_sndmsg)
TAKES_TEXT(ext_page_sndmsg_setting)
TAKES_TEXT(ext_page_sndmsg_ip)
TAKES_TEXT(ext_bra_sndmsg)
TAKES_TEXT(ext_brb_sndmsg)
TAKES_TEXT(ext_voice_sndmsg)

#define TAKES_CALLBACK(name)                                                                                 \
    extern "C" void name(TakeText words)                                                                     \
    {                                                                                                        \
        callbacks[0] = words;                                                                                \
    }

#define TAKES_CALLBACKS(name)                                                                                \
    extern "C" void name(TakeText words, TakeText texts)                                                     \
    {                                                                                                        \
        callbacks[0] = words;                                                                                \
        callbacks[1] = texts;                                                                                \
    }

TAKES_CALLBACK(ext_cam_SetFuncMainApp)
TAKES_CALLBACK(ext_cam_net_SetFuncMainApp)
TAKES_CALLBACK(ext_cam_in_SetFuncMainApp)
TAKES_CALLBACK(ext_page_SetFuncMainApp)
TAKES_CALLBACKS(ext_bra_SetFuncMainApp)
TAKES_CALLBACKS(ext_brb_SetFuncMainApp)
TAKES_CALLBACKS(ext_voice_SetFuncMainApp)

extern "C" void say(int callback, const char *text)
{
    // The index is 0 or 1, and a setter must have stored that callback before. Setters with one
    // parameter leave place 1 as it was.
    callbacks[callback](text);
}

// The call bridge.

namespace {

// Modeless fills these five, and sayInCall calls through them, so Modeless has to come first.
TakeText notice, editCommand, monitorLine;
int (*sendLine)(const char *text);
int (*showLine)(const char *text, int unused);

} // namespace

extern "C" void Modeless(void *window, TakeText a, int (*b)(const char *), int (*c)(const char *, int),
                         TakeText d, TakeText e)
{
    // Records only whether a window was given, since the value of the pointer differs from run to
    // run.
    note("Modeless", window ? "window" : "");
    notice = a;
    sendLine = b;
    showLine = c;
    editCommand = d;
    monitorLine = e;
}

extern "C" void VoxaEnd()
{
    note("VoxaEnd", "");
}

extern "C" void sayInCall(int callback, const char *text)
{
    // The numbers follow the order of the parameters of Modeless, from 0 for a to 4 for e; any
    // other number also ends at the last one.
    switch (callback) {
    case 0:
        return notice(text);
    case 1:
        // The cast drops the int result, so that the call can stand in the return of a void
        // function.
        return void(sendLine(text));
    case 2:
        return void(showLine(text, 7));
    case 3:
        return editCommand(text);
    default:
        return monitorLine(text);
    }
}

#endif
