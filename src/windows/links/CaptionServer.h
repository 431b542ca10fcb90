#pragma once

#include "links/HttpRequest.h"

#include <QTcpServer>
#include <QTimer>

#include <functional>
#include <list>

/// Answers the browsers of the audience. Whoever knows the pages says what they get, or that they wait for
/// it. However many come at once, the captions on the display are never held up: each turn of the program
/// serves a few.
class CaptionServer : public QTcpServer
{
    Q_OBJECT

public:
    /// The whole answer for a viewer's address. Nothing while the viewer has to wait, which is possible only
    /// when mayWait is set.
    using Answer = std::function<std::optional<QByteArray>(const HttpRequest &request, const QString &viewer,
                                                           bool mayWait)>;
    explicit CaptionServer(Answer answer);
    ~CaptionServer() override;

    /// False when the port can't be had.
    bool begin(quint16 port);
    bool isServing() const { return isListening() && farewell.isEmpty(); }
    /// There is something new: those who wait are asked about again.
    void lookAgain();
    /// Ends with an answer for all, also for those who ask again within a few seconds. Without one it ends at
    /// once.
    void stop(const QByteArray &lastAnswer);

signals:
    /// Once for each request.
    void asked(const HttpRequest &request, const QString &viewer);

private:
    struct Viewer;

    void awaitTurn();
    void takeTurn();
    void welcome(QTcpSocket *socket);
    void read(Viewer &viewer);
    bool serve(Viewer &viewer, bool mayWait);
    static void finish(Viewer &viewer, const QByteArray &answer);
    void endPatience();

    Answer answer;
    QByteArray farewell; ///< while it is being said
    QTimer leaving;
    std::list<Viewer> viewers; ///< in the order in which they came
    QTimer nextTurn;
    QTimer patience;
};
