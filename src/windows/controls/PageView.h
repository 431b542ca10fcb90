#pragma once

#include <QTextBrowser>

/// Shows a page, whoever wrote it: of the files here it opens only those below the program folder.
class PageView : public QTextBrowser
{
    Q_OBJECT

public:
    explicit PageView(QWidget *parent = nullptr);

    /// A page that is no file here.
    void showPage(const QByteArray &bytes);

protected:
    QVariant loadResource(int type, const QUrl &name) override;
};
