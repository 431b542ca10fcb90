#pragma once

#include "records/DisplayLogSplit.h"
#include "records/ExamRecords.h"
#include "records/InputRecord.h"
#include "records/LogDraft.h"
#include "records/NoteView.h"

/// What the main window keeps of a day: the display's text, the record page, exams and notes.
struct Records
{
    LogDraft draft;
    DisplayLogSplit displayLog{draft};
    ExamRecords exams;
    InputRecord input;
    NoteView notes;
};
