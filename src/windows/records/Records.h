#pragma once

#include "records/DisplayLogSplit.h"
#include "records/ExamReader.h"
#include "records/InputRecord.h"
#include "records/LogDraft.h"
#include "records/NoteView.h"

/// What the main window keeps of a day: the display's text, the record page, exams and notes.
struct Records
{
    LogDraft draft;
    DisplayLogSplit displayLog{draft};
    ExamReader exams;
    InputRecord input;
    NoteView notes;
};
