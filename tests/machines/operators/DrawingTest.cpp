/*
 * Checks how pen points become numbers for the wire and back, and how a drawing sheet draws and
 * scrolls at pixel ratios 1 and 2.
 */
#include "TestMain.h"

#include "operators/DrawingSheet.h"
#include "operators/PenPoint.h"

class DrawingTest : public QObject
{
    Q_OBJECT

private slots:
    void pointsTravelAsNumbers()
    {
        // The number is x * 10000 + y, here 120 * 10000 + 45. A minus sign means that the pen
        // moves without drawing.
        QCOMPARE(penPointText({QPoint(120, 45), true}), "1200045");
        QCOMPARE(penPointText({QPoint(120, 45), false}), "-1200045");
        for (const PenPoint &point : {PenPoint{QPoint(1, 9998), true}, PenPoint{QPoint(9998, 1), false}}) {
            const auto travelled = penPointFrom(penPointText(point));
            QVERIFY(travelled && travelled->at == point.at && travelled->draws == point.draws);
        }
        // Both coordinates must lie within 1 and 9998: "5" has x = 0, "10000" has y = 0,
        // "99990001" has x = 9999 and "19999" has y = 9999. The last number doesn't fit into 32
        // bits.
        for (const char *text :
             {"", "x", "0", "5", "10000", "99990001", "19999", "-2147483648", "99999999999"})
            QVERIFY2(!penPointFrom(text), text);
    }

    void drawingsScrollAndStaySharp()
    {
        for (const qreal pixelRatio : {1.0, 2.0}) {
            DrawingSheet sheet;
            sheet.clear(QSize(100, 50), Qt::white, pixelRatio);
            const auto colourAt = [&](int x, int y) {
                return sheet.picture().pixelColor((QPointF(x, y) * pixelRatio).toPoint());
            };
            sheet.moveTo(QPoint(10, 40));
            sheet.lineTo(QPoint(90, 40), {Qt::red, 4});
            QCOMPARE(colourAt(50, 40), QColor(Qt::red));
            sheet.scrollUp(30, Qt::white);
            QCOMPARE(colourAt(50, 10), QColor(Qt::red));
            QCOMPARE(colourAt(50, 40), QColor(Qt::white));
            // The pen scrolls with the picture, from y = 40 to 10. The new line therefore runs
            // from (90, 10) to (90, 30) and passes through y = 20.
            sheet.lineTo(QPoint(90, 30), {Qt::red, 4}); // from where the line has gone
            QCOMPARE(colourAt(90, 20), QColor(Qt::red));
            sheet.scrollUp(1000, Qt::white);
            QCOMPARE(colourAt(50, 10), QColor(Qt::white));
        }
    }
};

VARNEL_TEST(DrawingTest)
#include "DrawingTest.moc"
