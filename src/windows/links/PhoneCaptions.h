#pragma once

#include "links/CaptionServer.h"
#include "links/ScreenPicture.h"
#include "links/ViewerLog.h"

/// "スマートフォン・iPhoneやPSPやIEなどのブラウザーで表示を見る": the audience reads the captions on its own
/// phones, and sees slides as a picture.
class PhoneCaptions : public QObject
{
    Q_OBJECT

public:
    PhoneCaptions();

signals:
    /// For a plug-in that serves the page in this one's place. A line "%s" stands where a message to one
    /// viewer goes.
    void pageBuilt(const QString &page);

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    /// A page as browsers get it, and how they name it when they ask for the next one.
    struct Page
    {
        QByteArray answer;
        QByteArray tag;
    };

    void start();
    void stop();
    bool listen();
    void showAddress();
    void renew();
    void build();
    Page pageWith(const QString &message) const;
    std::optional<QByteArray> answer(const HttpRequest &request, const QString &viewer, bool mayWait);
    std::optional<QByteArray> pictureAnswer(const HttpRequest &request, bool mayWait);
    void note(const HttpRequest &request, const QString &viewer);

    CaptionServer server;
    ScreenPicture picture;
    int pictureCount = 0;
    ViewerLog log;
    QStringList lines; ///< of the page; none before the first caption
    Page page;
};
