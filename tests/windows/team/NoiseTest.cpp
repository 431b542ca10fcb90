#include "WholeProgram.h"

#include "controls/Messages.h"
#include "internet/Ip_list.h"

#include <QElapsedTimer>
#include <QRandomGenerator>

/// Every service takes whatever anybody sends. VARNEL_NOISE=1000000 makes a long run of it, VARNEL_SEED
/// another one.
class NoiseTest : public QObject
{
    Q_OBJECT

    QRandomGenerator chance;
    std::unique_ptr<WholeProgram> team;

    int below(int limit) { return int(chance.bounded(limit)); }

    QByteArray realText()
    {
        static const char *const texts[] = {
            "1こんにちは。",
            "209:05:03:007,字幕",
            "$改行$",
            "$undx$",
            "$clsx$",
            "undo",
            "del",
            "cls",
            "$null$",
            "$clear$",
            "$set$807:x:",
            "$set$999:＜番号付き表示設定ファイル２＞",
            "$end$",
            "`*",
            "`@",
            "＜エラー＞行数違い！",
            "10.0.0.5,●消去●",
            "10.0.0.5,入力,離脱",
            "10.0.0.9,入力,Req,1",
            "10.0.0.5,10.0.0.1,入力,Ans",
            "10.0.0.5,10.0.0.1,入力,Ful",
            "10.0.0.5,10.0.0.1,入力,Req-Partner,Req",
            "10.0.0.5,10.0.0.1,入力,Can-Partner,Ans",
            "10.0.0.5,10.0.0.1,入力,nen_oshi,Req",
            "$UPP1$",
            "$UPP2$",
            "-1",
            "99999999999999999999",
            "`1赤`[漢字`,かんじ`]",
            "$set$",
            ",",
            "",
        };
        return toCp932(texts[below(std::size(texts))]);
    }

    /// A real text, or several, with some bytes lost, changed or repeated; sometimes only noise.
    QByteArray noise()
    {
        QByteArray bytes = realText();
        for (int i = below(4); i > 0; --i) {
            const int at = below(int(bytes.size()) + 1);
            switch (below(7)) {
            case 0:
                bytes.insert(at, char(below(256)));
                break;
            case 1:
                bytes.truncate(at);
                break;
            case 2:
                bytes.insert(at, realText());
                break;
            case 3:
                bytes.insert(at, QByteArray(1 << below(12), char(below(256))));
                break;
            case 4:
                bytes = DatagramCipher(toCp932("海辺の小径を歩く白い猫達")).encrypt(bytes);
                break;
            case 5:
                bytes = bytes.repeated(below(5));
                break;
            case 6:
                bytes.resize(below(300));
                for (char &byte : bytes)
                    byte = char(below(256));
                break;
            }
        }
        return bytes;
    }

    void changeOptions()
    {
        for (QCheckBox *option :
             {orvo2e->CheckBox99, orvo2e->CheckBox42, orvo2e->CheckBox73, orvo2e->CheckBox20,
              orvo2e->CheckBox32, orvo2e->CheckBox57, orvo2e->CheckBox49, orvo2e->CheckBox85,
              orvo2e->CheckBox100, Fip_list->CheckBox48, Fip_list->CheckBox47, Fip_list->CheckBox42,
              Fip_list->CheckBox46, Fip_list->CheckBox40})
            option->setChecked(below(2) == 1);
    }

    /// All options of all windows and the input box, without the members, who come and go.
    static QStringList options()
    {
        QSet<const QObject *> left;
        for (int slot = 1; slot <= MemberTable::size; ++slot)
            left << memberSlot(slot).enabled << memberSlot(slot).bridged;
        QStringList states{orvo2e->RichEdit1->toPlainText(), orvo2e->Edit1->text(), orvo2e->Edit30->text(),
                           orvo2e->Edit35->text()};
        const QWidgetList windows = QApplication::topLevelWidgets();
        for (const QWidget *window : windows) {
            for (const QAbstractButton *button : window->findChildren<QAbstractButton *>()) {
                if (!left.contains(button))
                    states.append(QStringLiteral("%1=%2").arg(button->objectName()).arg(button->isChecked()));
            }
            for (const QComboBox *box : window->findChildren<QComboBox *>())
                states.append(QStringLiteral("%1=%2").arg(box->objectName()).arg(box->currentIndex()));
        }
        return states;
    }

private slots:
    void anythingFromAnyoneIsTaken()
    {
        const int total = std::max(5000, qEnvironmentVariableIntValue("VARNEL_NOISE"));
        chance.seed(quint32(qEnvironmentVariableIntValue("VARNEL_SEED")) + 1);
        team = std::make_unique<WholeProgram>();
        orvo2e->RichEdit1->setPlainText("打ちかけ");
        const MessageAnswers no(false); // some options ask
        QElapsedTimer clock;
        qint64 longest = 0;
        for (int count = 0; count < total;) {
            changeOptions(); // the end of bridging empties the member list
            team->addMember(1, "10.0.0.5", "PC5");
            const QStringList before = options();
            for (int i = 0; i < 500; ++i, ++count) {
                const ServiceRule &rule = allServices()[below(int(allServices().size()))];
                const bool mayBeMember = rule.service != Service::Monitor; // members may send settings
                const QHostAddress sender(mayBeMember && below(2) == 1 ? "10.0.0.5" : "10.0.0.66");
                clock.start();
                emit orvo2e->team->transport.socket(rule.service).received(noise(), sender);
                longest = std::max(longest, clock.elapsed());
            }
            QCoreApplication::processEvents();
            team->takeSent();
            QCOMPARE(options(), before);
        }
        qInfo("%d datagrams, the slowest took %lld ms", total, longest);
        team.reset();
    }
};

VARNEL_TEST(NoiseTest)
#include "NoiseTest.moc"
