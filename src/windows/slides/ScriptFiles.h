#pragma once

#include <QObject>

class FormatPage;
class ScriptDesk;

/// Scripts come from files and go into them: as they are, as slides, and as subtitles for a film.
class ScriptFiles : public QObject
{
    Q_OBJECT

public:
    ScriptFiles(ScriptDesk &desk, const FormatPage &formats);

    /// What would be lost if the program ended now.
    QStringList unsavedLines() const;

private:
    void load();
    void save();
    void saveSlides();
    void saveSubtitles();

    ScriptDesk &desk;
    const FormatPage &formats;
    QStringList savedLines;
};
