#pragma once

#include "main/Unit1.h"

#include <QTcpSocket>
#include <QThread>
#include <QTimer>
#include <QUrl>

#include <memory>
#include <vector>

/// Phones that show the captions, on a thread of their own. They ask for pages as the page's script does.
class PhoneCrowd
{
public:
    /// Those who wait ask for the next caption soon, the others every second.
    PhoneCrowd(int count, bool waits)
    {
        orvo2e->CheckBox102->setChecked(true);  // "Script使用"
        orvo2e->CheckBox103->setChecked(waits); // "待たせる"
        orvo2e->CheckBox88->setChecked(true);   // "送信開始"
        const auto port = static_cast<quint16>(QUrl(orvo2e->Label230->text()).port(80));
        place.moveToThread(&thread);
        thread.start();
        QMetaObject::invokeMethod(&place, [this, count, port, pause = waits ? 100 : 1000] {
            for (int i = 0; i < count; ++i) {
                phones.push_back(std::make_unique<Phone>(*this, port, pause));
                QTimer::singleShot(pause * i / count, phones.back().get(), &Phone::ask);
            }
        });
    }
    ~PhoneCrowd()
    {
        QMetaObject::invokeMethod(
            &place, [this] { phones.clear(); }, Qt::BlockingQueuedConnection);
        thread.quit();
        thread.wait();
    }
    Q_DISABLE_COPY_MOVE(PhoneCrowd)

    /// A caption that tells when it was shown.
    QString stampedCaption() const { return QStringLiteral("=%1=").arg(now()); }

    /// How long (ms) each stamped caption took to each phone, in order.
    std::vector<double> takeDelays()
    {
        std::vector<double> taken;
        QMetaObject::invokeMethod(
            &place, [&] { taken.swap(delays); }, Qt::BlockingQueuedConnection);
        std::sort(taken.begin(), taken.end());
        return taken;
    }

private:
    class Phone : public QObject
    {
    public:
        Phone(PhoneCrowd &crowd, quint16 port, int pause) : crowd(crowd), port(port), pause(pause)
        {
            connect(&socket, &QTcpSocket::disconnected, this, [this] {
                if (socket.isOpen())
                    read(socket.readAll());
                QTimer::singleShot(this->pause, this, &Phone::ask);
            });
        }
        void ask()
        {
            socket.connectToHost(QHostAddress::LocalHost, port);
            socket.write("GET / HTTP/1.1\r\nReferer: /\r\nIf-None-Match: " + tag + "\r\n\r\n");
        }

    private:
        void read(const QByteArray &answer)
        {
            const auto between = [&answer](qsizetype start, char end) {
                return answer.mid(start, answer.indexOf(end, start) - start);
            };
            tag = between(answer.indexOf("ETag: ") + 6, '\r');
            const qsizetype end = answer.lastIndexOf("=<br>");
            const qsizetype start = answer.lastIndexOf('=', end - 1) + 1;
            if (end > 0 && std::exchange(newest, between(start, '=')) != newest)
                crowd.delays.push_back(double(now() - newest.toLongLong()) / 1000);
        }

        PhoneCrowd &crowd;
        quint16 port;
        int pause;
        QByteArray tag;
        QByteArray newest;
        QTcpSocket socket; ///< the last, because it reports its own end
    };

    static qint64 now()
    {
        using namespace std::chrono;
        return duration_cast<microseconds>(steady_clock::now().time_since_epoch()).count();
    }

    QThread thread;
    QObject place;
    std::vector<std::unique_ptr<Phone>> phones;
    std::vector<double> delays;
};
