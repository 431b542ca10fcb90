#include "controls/LongText.h"

#include <QPlainTextEdit>

namespace {
constexpr int longestPause = 2; // milliseconds that everything else waits
constexpr int linesAtOnce = 300;
constexpr int pictureEvery = 100; // milliseconds: drawing the box takes longer than writing into it
} // namespace

LongText::LongText(QPlainTextEdit *box) : QObject(box), box(box)
{
    connect(&timer, &QTimer::timeout, this, &LongText::writeSome);
}

void LongText::append(const QStringList &lines)
{
    waiting = waiting.mid(std::exchange(done, 0)) + lines;
    box->setUndoRedoEnabled(false); // nobody takes back a whole log
    timer.start(0);
}

void LongText::replace(const QStringList &lines)
{
    waiting.clear();
    done = 0;
    box->clear();
    append(lines);
}

void LongText::writeSome()
{
    QElapsedTimer clock;
    clock.start();
    QTextCursor end(box->document());
    while (done < waiting.size() && clock.elapsed() < longestPause) {
        end.movePosition(QTextCursor::End);
        const QString lines = waiting.mid(done, linesAtOnce).join(u'\n');
        end.insertText(box->document()->isEmpty() && done == 0 ? lines : u'\n' + lines);
        done += linesAtOnce;
    }
    const bool isWritten = done >= waiting.size();
    const bool shows = isWritten || sincePicture.hasExpired(pictureEvery);
    box->setUpdatesEnabled(shows);
    if (shows) {
        sincePicture.start();
        emit wrote(static_cast<int>(std::min(done, waiting.size())));
    }
    if (!isWritten)
        return;
    timer.stop();
    waiting.clear();
    done = 0;
    box->setUndoRedoEnabled(true);
    emit written();
}
