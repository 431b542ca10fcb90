/*
 * Covers a monitor with a colour, a picture or a web page, as three check boxes of the main window
 * demand. Ticking a box fills Fcover_1st or Fcover_2nd, and cover() places it and lifts the
 * operator's windows above it; unticking hides it. A page from the web passes through load(),
 * takePage() and a PageTrial before it is shown, and a newer request drops the older one at each
 * of these stages. Both cover windows and the main window must exist before a Covers is made.
 */
#include "stage/Covers.h"

#include "controls/WindowPlace.h"
#include "input/Fkey_memo_qa.h"
#include "links/Cameras.h"
#include "links/Dll_main.h"
#include "main/Unit1.h"
#include "operators/Moni8_qa.h"
#include "operators/Renraku_qa.h"
#include "options/MessageLog.h"
#include "options/OptionRules.h"
#include "platform/ProgramFolder.h"
#include "prerolls/Karaoke.h"
#include "stage/Cover_1st.h"
#include "stage/Cover_2nd.h"
#include "stage/PictureFiles.h"
#include "stage/StageOptions.h"
#include "stage/Sub_disp.h"

#include <QFileInfo>
#include <QNetworkReply>
#include <QScreen>

namespace {

const QString webAddress = QStringLiteral("http://");
// In bytes; a longer answer is broken off while it is still arriving.
constexpr qint64 largestPage = 4'000'000;

/// "２ｎｄモニタをカバー": the one to the right, or where it would be.
QRect coveredPlace()
{
    const QRect first = deskScreen();
    if (!orvo2e->CheckBox_qb_49->isChecked())
        return first;
    for (const QScreen *screen : QGuiApplication::screens()) {
        // QRect::right() is left plus width less 1: beside a first screen from 0 with width 1920
        // it is 1919, and a neighbour starting at 1920 is taken.
        if (screen->geometry().left() >= first.right())
            return screen->geometry();
    }
    // No such screen: the same size, moved right by one width, here to 1920.
    return first.translated(first.width(), 0);
}

QImage plain(const QColor &colour)
{
    QImage pixel(1, 1, QImage::Format_RGB32); // the cover stretches it
    pixel.fill(colour);
    return pixel;
}

} // namespace

Covers::Covers()
{
    const Torvo2e &w = *orvo2e;
    // The three covers exclude each other, and a change of monitor takes them all away, since the
    // place is worked out only when a cover is shown. The rules come before the connections below
    // because Qt calls slots in the order they were connected: colour and picture share
    // Fcover_1st, so the box going off must hide it before the other shows it.
    followRules({
        {w.CheckBox_qb_30, true, w.CheckBox_qb_31, false},
        {w.CheckBox_qb_30, true, w.CheckBox_qb_20, false},
        {w.CheckBox_qb_31, true, w.CheckBox_qb_30, false},
        {w.CheckBox_qb_31, true, w.CheckBox_qb_20, false},
        {w.CheckBox_qb_20, true, w.CheckBox_qb_30, false},
        {w.CheckBox_qb_20, true, w.CheckBox_qb_31, false},
        {w.CheckBox_qb_20, true, w.CheckBox_qb_19, true}, // "表示部とﾃﾛｯﾌﾟを前面にする"
        {w.CheckBox_qb_49, true, w.CheckBox_qb_30, false},
        {w.CheckBox_qb_49, true, w.CheckBox_qb_31, false},
        {w.CheckBox_qb_49, true, w.CheckBox_qb_20, false},
    });
    connect(w.CheckBox_qb_30, &QCheckBox::toggled, this, &Covers::showColour);  // "単一色でカバー"
    connect(w.CheckBox_qb_31, &QCheckBox::toggled, this, &Covers::showPicture); // "画でカバー(JPEG可)"
    connect(w.CheckBox_qb_20, &QCheckBox::toggled, this, &Covers::showPage); // "URLやhtmlﾌｧｲﾙでｶﾊﾞｰ"
    connect(w.Button_qb_78, &QPushButton::clicked, this, &Covers::choosePicture);
    connect(w.Button_qb_27, &QPushButton::clicked, this, &Covers::choosePage);
    // A changed address takes the cover away; the new one is loaded when the box is ticked again.
    connect(w.Edit_qb_16, &QLineEdit::textChanged, this, [&w] { w.CheckBox_qb_20->setChecked(false); });
    connect(w.Button8, &QPushButton::clicked, this, [&w] { // "カバー色"
        // The colour is read only when the box is ticked, so the old cover goes before a new
        // colour is chosen.
        w.CheckBox_qb_30->setChecked(false);
        orvo2e->ColorDialog6.execute(orvo2e);
    });
    connect(w.CheckBox_qb_49, &QCheckBox::toggled, this, [](bool on) {
        if (on)
            AddMessageLog(QStringLiteral(
                "＜「２ｎｄモニタをカバー」を使う場合の注意＞\n\n"
                "「２ｎｄモニタをカバー」を使う場合は、「２ｎｄモニタ」は、メインウィンドの右側に置き\n"
                "上端をメインウィンドとあわせてください。\n\n"
                "「画でカバー」「htmlでカバー」を使う場合、画のサイズはメインウィンドに合わせて表示します。\n\n"
                "「単一色でカバー」「画でカバー」した部分をクリックすると「２ｎｄモニタウィンド」が隠れます。\n"
                "これは、隠す時のためにそのようにしました。\n"
                "(「htmlでカバー」は、隠れません。)\n"
                "表示するには「２ｎｄモニタＷ表示」ボタンを押してください。"));
    });
    Fcover_1st->Image1->setStretch(true);
    Fcover_1st->Image1->installEventFilter(this);
    // Mouse events of a scrolling view arrive at its viewport, not at the view itself.
    Fcover_2nd->CppWebBrowser1->viewport()->installEventFilter(this);
}

bool Covers::eventFilter(QObject *watched, QEvent *event)
{
    // The type first: at the end of the program a window may be gone.
    if (event->type() != QEvent::MouseButtonPress)
        return false;
    const bool isPage = watched != Fcover_1st->Image1;
    if (isPage && !orvo2e->CheckBox_qb_21->isChecked()) // "htmlを操作不可に"
        return false;
    showOperatorWindows();
    if (!isPage)
        F_DLL_main->cameraPlugIns->showPicture();
    // True swallows the press, so a locked page does not react to it; a press on the colour or
    // picture goes on its way.
    return isPage;
}

void Covers::showOperatorWindows()
{
    for (QWidget *window :
         std::initializer_list<QWidget *>{Fmoni8_qa, Ffkey_memo_qa, Frenraku_qa, Fkaraoke}) {
        if (window->isVisible())
            window->raise();
    }
    // The main window comes last, so it ends up in front of the others and has the keys.
    orvo2e->show();
    orvo2e->raise();
    orvo2e->activateWindow();
}

void Covers::cover(QWidget *window)
{
    // Changing window flags hides a window that is already shown, so the flags are set before the
    // place and show().
    window->setWindowFlag(Qt::FramelessWindowHint);
    // A window as large as the screen that has the keys stays in front of all others on some desktops.
    window->setWindowFlag(Qt::WindowDoesNotAcceptFocus);
    window->setAttribute(Qt::WA_ShowWithoutActivating);
    setExactPlace(*window, coveredPlace());
    window->show();
    // Only after show(), or the new cover could lie in front of them.
    showOperatorWindows();
}

void Covers::showColour(bool on)
{
    if (!on) {
        Fcover_1st->hide();
        return;
    }
    Fcover_1st->Image1->setImage(plain(orvo2e->ColorDialog6.color));
    cover(Fcover_1st);
    // The second monitor's own window is to stay visible on the plain colour.
    if (usesSecondMonitor())
        Fsub_disp->raise();
}

void Covers::showPicture(bool on)
{
    if (!on) {
        Fcover_1st->hide();
        return;
    }
    const QImage &picture = orvo2e->Image7->image();
    // With no picture chosen yet the cover is plain white.
    Fcover_1st->Image1->setImage(picture.isNull() ? plain(Qt::white) : picture);
    cover(Fcover_1st);
}

void Covers::showPage(bool on)
{
    if (!on) {
        Fcover_2nd->hide();
        return;
    }
    AddMessageLog(
        QStringLiteral("「表示２」ページの\n「パワーポイントの前面に表示」のチェック\nを入れました。"));
    cover(Fcover_2nd);
    load(orvo2e->Edit_qb_16->text());
}

void Covers::load(const QString &page)
{
    // abort() emits finished at once. The pointer is emptied first, so takePage() sees a reply
    // that is no longer wanted and gives no message.
    if (QNetworkReply *former = std::exchange(answer, nullptr))
        former->abort();
    // A page still on trial would otherwise appear over the one asked for now.
    trial.reset();
    if (page.startsWith(webAddress)) {
        answer = web.get(QNetworkRequest(QUrl(page)));
        connect(answer, &QNetworkReply::finished, this, &Covers::takePage);
        connect(answer, &QNetworkReply::downloadProgress, answer, [reply = answer](qint64 received) {
            // Here the reply is still the wanted one, so takePage() finds the error and tells the
            // operator.
            if (received > largestPage)
                reply->abort();
        });
    } else if (const QString file = fileInProgramFolder(page); QFileInfo(file).isFile()) {
        // Text that is neither a web address nor an existing file leaves the view as it was.
        Fcover_2nd->CppWebBrowser1->setSource(QUrl::fromLocalFile(file));
    }
}

void Covers::takePage()
{
    auto *reply = static_cast<QNetworkReply *>(sender());
    // Stands before the return below, so dropped replies are freed as well; the object lives on
    // until control is back in the event loop.
    reply->deleteLater();
    if (reply != answer) // another page was asked for meanwhile
        return;
    // The address is copied, because the trial may end after the reply has been deleted.
    const auto tellOfNoPage = [address = reply->url().toString()] {
        AddMessageLog(QStringLiteral("ページを読み込めませんでした。\n") + address);
    };
    if (reply->error() != QNetworkReply::NoError)
        return tellOfNoPage();
    const QByteArray page = reply->readAll();
    trial = std::make_unique<PageTrial>(page);
    // The bytes are copied into the lambda too and reach the browser only if the trial finds that
    // they can be shown.
    connect(trial.get(), &PageTrial::ended, this, [this, page, tellOfNoPage](bool canBeShown) {
        trial.reset();
        if (canBeShown)
            Fcover_2nd->CppWebBrowser1->showPage(page);
        else
            tellOfNoPage();
    });
}

void Covers::choosePicture()
{
    // Takes the old cover away even if no file is chosen then; a new picture is seen at the next
    // tick.
    orvo2e->CheckBox_qb_31->setChecked(false);
    if (const std::optional<ChosenPicture> chosen = choosePictureFile(orvo2e)) {
        orvo2e->Label265->setText(chosen->name);
        orvo2e->Image7->setImage(chosen->picture);
    }
}

void Covers::choosePage()
{
    orvo2e->CheckBox_qb_20->setChecked(false);
    const QString path = fileToOpen(orvo2e, QStringLiteral("背景.html"),
                                    {QStringLiteral("htmlとhtmファイル"), QStringLiteral("*.html *.htm")});
    // Only the name is kept, and load() looks it up through fileInProgramFolder().
    if (!path.isEmpty())
        orvo2e->Edit_qb_16->setText(QFileInfo(path).fileName());
}
