#pragma once

#include <QWidget>

/// Where nobody types captions, whoever does would press again what was clicked last, and end the pair or the
/// cipher. So a button or a list that was used with the mouse leaves all keys to its page, but for Tab, which
/// goes on from there; who comes back to it with Tab can press it.
class RestAfterClick : public QObject
{
public:
    RestAfterClick();

    void on(QWidget *pageOrWindow) { pages.append(pageOrWindow); }

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    QWidget *pageOf(const QWidget &control) const;

    QList<QWidget *> pages;
};
