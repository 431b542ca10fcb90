#pragma once

#include "controls/PageTrial.h"

#include <QNetworkAccessManager>
#include <QPointer>

class QCheckBox;
class QNetworkReply;

/// Hides the desktop from the audience: behind a colour, a picture or a page ("デスクトップをカバー"). The
/// windows of the operators stay in front.
class Covers : public QObject
{
    Q_OBJECT

public:
    Covers();

    /// The main window, and whatever else operators watch, before the cover.
    static void showOperatorWindows();

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    void showColour(bool on);
    void showPicture(bool on);
    void showPage(bool on);
    void choosePicture();
    void choosePage();
    void cover(QWidget *window);
    void load(const QString &page);
    void takePage();

    QNetworkAccessManager web;
    QPointer<QNetworkReply> answer;
    std::unique_ptr<PageTrial> trial;
};
