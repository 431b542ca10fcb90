#include "links/CaptionServer.h"

#include <QDeadlineTimer>
#include <QTcpSocket>

using namespace std::chrono_literals;

namespace {

constexpr int servedInOneTurn = 8;
constexpr std::size_t mostViewers = 600;
constexpr qsizetype longestHead = 8192;
constexpr auto timeToAsk = 10s;
constexpr auto longestWait = 29s; ///< and up to a second more
constexpr auto timeToTake = 30s;  ///< the answer
constexpr auto timeToLeave = 5s;  ///< pages ask again every second

} // namespace

struct CaptionServer::Viewer
{
    enum class State {
        asks,
        waits,
        waitsAnew, ///< to be asked about
        takes,     ///< the answer
    };

    QTcpSocket *socket;
    State state = State::asks;
    QDeadlineTimer patience{timeToAsk};
    QByteArray head{};
    HttpRequest request{};

    bool isWaiting() const { return state == State::waits || state == State::waitsAnew; }
};

CaptionServer::CaptionServer(Answer answer) : answer(std::move(answer))
{
    // Others wait at the system's door.
    setMaxPendingConnections(servedInOneTurn);
    setListenBacklogSize(mostViewers);
    nextTurn.setSingleShot(true);
    nextTurn.setInterval(1);
    connect(&nextTurn, &QTimer::timeout, this, &CaptionServer::takeTurn);
    connect(this, &QTcpServer::newConnection, this, &CaptionServer::awaitTurn);
    connect(&patience, &QTimer::timeout, this, &CaptionServer::endPatience);
    leaving.setSingleShot(true);
    leaving.setInterval(timeToLeave);
    connect(&leaving, &QTimer::timeout, this, [this] { stop({}); });
}

CaptionServer::~CaptionServer() = default;

bool CaptionServer::begin(quint16 port)
{
    leaving.stop();
    farewell.clear();
    close();
    return listen(QHostAddress::AnyIPv4, port);
}

void CaptionServer::lookAgain()
{
    for (Viewer &viewer : viewers) {
        if (viewer.state == Viewer::State::waits)
            viewer.state = Viewer::State::waitsAnew;
    }
    awaitTurn();
}

void CaptionServer::stop(const QByteArray &lastAnswer)
{
    farewell = lastAnswer;
    if (!farewell.isEmpty()) {
        leaving.start();
        return lookAgain();
    }
    leaving.stop();
    close();
    for (auto next = viewers.begin(); next != viewers.end();) {
        Viewer &viewer = *next++; // whoever is cut off leaves the list
        if (viewer.state != Viewer::State::takes)
            viewer.socket->abort();
    }
}

void CaptionServer::awaitTurn()
{
    if (!nextTurn.isActive()) // what is new all the time must not put it off
        nextTurn.start();
}

void CaptionServer::takeTurn()
{
    for (int i = 0; i < servedInOneTurn && hasPendingConnections(); ++i)
        welcome(nextPendingConnection());
    int served = 0;
    for (auto next = viewers.begin(); next != viewers.end() && served < servedInOneTurn;) {
        Viewer &viewer = *next++;
        if (viewer.state != Viewer::State::waitsAnew)
            continue;
        serve(viewer, !viewer.patience.hasExpired());
        ++served;
    }
    if (hasPendingConnections() || served == servedInOneTurn)
        awaitTurn();
}

void CaptionServer::welcome(QTcpSocket *socket)
{
    if (socket->state() != QAbstractSocket::ConnectedState)
        return socket->deleteLater();
    if (viewers.size() >= mostViewers) {
        // A hall's phones share a router, so nobody can be told from a flood. The oldest makes room.
        Viewer &oldest = viewers.front();
        if (!oldest.isWaiting() || !serve(oldest, false)) // then it asks again
            oldest.socket->abort();
    }
    socket->setReadBufferSize(longestHead);
    const auto viewer = viewers.insert(viewers.end(), {.socket = socket});
    connect(socket, &QTcpSocket::disconnected, this, [this, viewer] {
        viewer->socket->deleteLater();
        viewers.erase(viewer);
    });
    connect(socket, &QTcpSocket::readyRead, this, [this, viewer] { read(*viewer); });
    if (!patience.isActive())
        patience.start(1s);
    if (socket->bytesAvailable())
        read(*viewer);
}

void CaptionServer::read(Viewer &viewer)
{
    const QByteArray bytes = viewer.socket->readAll();
    if (viewer.state != Viewer::State::asks)
        return;
    viewer.head += bytes;
    const qsizetype end = viewer.head.indexOf("\r\n\r\n");
    // A browser that tries a secure connection first comes again when it is refused at once.
    const bool isText = viewer.head.isEmpty() || (viewer.head[0] >= 'A' && viewer.head[0] <= 'Z');
    if (end < 0 && isText && viewer.head.size() < longestHead)
        return;
    const auto request = end < 0 ? std::nullopt : HttpRequest::parse(viewer.head.first(end));
    if (!request)
        return viewer.socket->abort();
    viewer.head.clear();
    viewer.request = *request;
    emit asked(viewer.request, viewer.socket->peerAddress().toString());
    viewer.patience = QDeadlineTimer(longestWait);
    serve(viewer, true);
}

/// False when the viewer goes on waiting.
bool CaptionServer::serve(Viewer &viewer, bool mayWait)
{
    const auto content = farewell.isEmpty()
                             ? answer(viewer.request, viewer.socket->peerAddress().toString(), mayWait)
                             : farewell;
    viewer.state = Viewer::State::waits;
    if (content)
        finish(viewer, viewer.request.headOnly ? withoutContent(*content) : *content);
    return content.has_value();
}

void CaptionServer::finish(Viewer &viewer, const QByteArray &answer)
{
    viewer.state = Viewer::State::takes;
    viewer.patience = QDeadlineTimer(timeToTake);
    QTcpSocket *socket = viewer.socket; // it may take the viewer with it
    socket->write(answer);
    socket->flush();
    socket->disconnectFromHost();
}

void CaptionServer::endPatience()
{
    for (auto next = viewers.begin(); next != viewers.end();) {
        Viewer &viewer = *next++;
        if (!viewer.patience.hasExpired())
            continue;
        if (viewer.isWaiting())
            viewer.state = Viewer::State::waitsAnew;
        else
            viewer.socket->abort();
    }
    awaitTurn();
    if (viewers.empty())
        patience.stop();
}
