/*
 * Runs the quick setup and the desktop covers in the whole program. The setup turns a few radio
 * buttons into many options and reports them as a text, which is compared with the options and
 * windows themselves. For the covers, prepared answers stand in for the file dialog, and the check
 * boxes are switched one after another to see which cover remains.
 */
#include "WholeProgram.h"

#include "controls/Dialogs.h"
#include "operators/Moni8_qa.h"
#include "platform/ProgramFolder.h"
#include "stage/Cover_1st.h"

/// What brings a PC into shape for the hall: the quick setup, and the covers of the desktop.
class QuickSetupTest : public QObject
{
    Q_OBJECT

private slots:
    void aFewChoicesSetManyOptions()
    {
        const WholeProgram program;
        orvo2e->RadioButton15->setChecked(true); // "情報保障（基本機能）"
        orvo2e->RadioButton20->setChecked(true); // "入力用"
        orvo2e->RadioButton28->setChecked(true); // "保存する"
        orvo2e->Button33->click();
        QCOMPARE(orvo2e->RichEdit7->toPlainText(),
                 "簡易設定により、以下の設定を行いました。○：あり、×：なし\n"
                 "○「空行のみ改行」\n"
                 "×「『。』で自動的に空行を入れて改行する。」\n"
                 "○「Ｆ１１キーをDelキー/Clsキーにする。」\n"
                 "○「Varnel終了時に自動保存する。」\n"
                 "×「ログを暗号化する。」\n"
                 "○「二人入力用の画面にする」\n"
                 "○「お知らせ（テロップ)を受信しない。」\n"
                 "○「◆■を表示する」\n"
                 "○「警告、操作説明ﾒｯｾｰｼﾞを表示する。」\n"
                 "以上の設定を行うことで、自動的に他の設定が選択されることもあります。");
        // The report alone could claim anything, so two of its lines are compared with the check
        // boxes: ○ for ending a line at an empty one, × for encrypting the log.
        QVERIFY(orvo2e->CheckBox39->isChecked() && !orvo2e->CheckBox34->isChecked());
        QVERIFY(Fmoni8_qa->isVisible());

        // The role chosen before stays; a second run rewrites the report with these two options
        // changed.
        orvo2e->RadioButton25->setChecked(true); // "確認修正パレット"
        orvo2e->Button33->click();
        QVERIFY(orvo2e->RichEdit7->toPlainText().contains(
            "×「「送」ボタン修正を使う」\n○「力をパレットに送信する」\n"));

        // For a display PC the monitor of the typing members gives way to the cover, and the main
        // window switches to display as well.
        orvo2e->RadioButton19->setChecked(true); // "表示用"
        orvo2e->Button33->click();
        QVERIFY(!orvo2e->CheckBox39->isChecked());
        QVERIFY(Fcover_1st->isVisible() && !Fmoni8_qa->isVisible());
        QVERIFY(orvo2e->RadioButton13->isChecked());
    }

    void oneCoverTakesThePlaceOfAnother()
    {
        const WholeProgram program;
        // The pixels are never set, since the tests look at the size alone: 40×30 tells this
        // picture from none.
        QImage(40, 30, QImage::Format_RGB32).save(ProgramFolder() + "海.jpg");
        QFile broken(ProgramFolder() + "broken.jpg");
        QVERIFY(broken.open(QIODevice::WriteOnly) && broken.write("no picture") > 0);
        // Closing writes the buffered bytes out before the program tries to read them as a
        // picture.
        broken.close();

        DialogAnswers answers;
        answers.fileName = ProgramFolder() + "海.jpg";
        orvo2e->Button_qb_78->click(); // "カバー画読込"
        answers.fileName = broken.fileName();
        // A file that is no picture leaves the one loaded before in place.
        orvo2e->Button_qb_78->click();
        QCOMPARE(orvo2e->Image7->image().size(), QSize(40, 30));

        orvo2e->CheckBox_qb_31->setChecked(true); // "画でカバー(JPEG可)"
        QVERIFY(Fcover_1st->isVisible());
        QCOMPARE(Fcover_1st->Image1->image().size(), QSize(40, 30));
        // The covers exclude each other: the single colour switches the picture off, but the
        // covering window stays visible.
        orvo2e->CheckBox_qb_30->setChecked(true); // "単一色でカバー"
        QVERIFY(Fcover_1st->isVisible() && !orvo2e->CheckBox_qb_31->isChecked());
        const QPoint place = orvo2e->pos();
        // Covering the second monitor takes the first cover away, and choosing a single colour
        // again must not move the main window.
        orvo2e->CheckBox_qb_49->setChecked(true); // "２ｎｄモニタをカバー"
        QVERIFY(!Fcover_1st->isVisible());
        orvo2e->CheckBox_qb_30->setChecked(true);
        QCOMPARE(orvo2e->pos(), place); // wherever the cover is, the operator keeps the window
    }
};

VARNEL_TEST(QuickSetupTest)
#include "QuickSetupTest.moc"
