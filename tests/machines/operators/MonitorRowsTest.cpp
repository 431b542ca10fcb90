/*
 * Checks the order of the monitor rows, which texts count as an empty box, how typed text is shown
 * and which text colour is used on a background.
 */
#include "operators/MonitorRows.h"
#include "TestMain.h"

class MonitorRowsTest : public QObject
{
    Q_OBJECT

    static QString order(const RowOrder &rows)
    {
        QString text;
        for (int place = 0; place < monitorRowCount; ++place)
            text += QString::number(rows.rowAt(place));
        return text;
    }

    static std::bitset<monitorRowCount + 1> idleBut(std::initializer_list<int> typing)
    {
        // The bits are numbered like the rows, from 1, hence the one bit more than there are rows.
        std::bitset<monitorRowCount + 1> idle;
        idle.set();
        for (const int row : typing)
            idle.reset(row);
        return idle;
    }

private slots:
    void whoTypesStandsOnTopInTheOrderOfBeginning()
    {
        RowOrder rows;
        rows.raiseTyping(idleBut({3, 6}));
        QCOMPARE(order(rows), QStringLiteral("36124578"));
        rows.raiseTyping(idleBut({1, 3, 6}));
        QCOMPARE(order(rows), QStringLiteral("36124578"));
        rows.raiseTyping(idleBut({1, 6}));
        // Row 3 has stopped typing and drops just behind the typing rows 6 and 1. It stays ahead
        // of row 2, so the idle rows aren't sorted by number again.
        QCOMPARE(order(rows), QStringLiteral("61324578"));
    }

    void emptiedBoxesAreIdleHoweverTheyWereEmptied()
    {
        for (const char *text : {"", " ", "$改行$", "●消去●", "○消去○"})
            QVERIFY(isIdle(QString::fromUtf8(text)));
        // Only the exact texts count as empty: two spaces, a full-width space or a marker with
        // something behind it are typed text.
        for (const char *text : {"  ", "　", "$改行", "●消去●。"})
            QVERIFY(!isIdle(QString::fromUtf8(text)));
    }

    void markersAndLineBreaksAsTheOptionsSay()
    {
        const TypedTextView view{.hidesMarkers = true, .marksLineBreaks = true};
        QCOMPARE(view.shown(QStringLiteral("○消去○")), QStringLiteral(" "));
        QCOMPARE(view.shown(QStringLiteral("一\r\n二")), QStringLiteral("一■二"));
        QCOMPARE(TypedTextView().shown(QStringLiteral("○消去○")), QStringLiteral("○消去○"));
    }

    void textsCanBeReadOnEveryBackground()
    {
        QCOMPARE(readableOn(Qt::white, Qt::black), QColor(Qt::black));
        // The wanted colour is kept where it can be read; yellow on white can't and gives way to
        // black. On blue, black gives way to white.
        QCOMPARE(readableOn(Qt::white, Qt::yellow), QColor(Qt::black));
        QCOMPARE(readableOn(Qt::blue, Qt::black), QColor(Qt::white));
        QCOMPARE(readableOn(Qt::black, Qt::yellow), QColor(Qt::yellow));
    }
};

VARNEL_TEST(MonitorRowsTest)
#include "MonitorRowsTest.moc"
