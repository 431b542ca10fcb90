#pragma once

#include <QObject>

/// Loads, saves and empties the three rolls. Each remembers the file that it came from, apart for what it
/// serves as: roll 2 can hold rules, roll 3 a word list.
class RollFiles : public QObject
{
    Q_OBJECT

public:
    RollFiles();

    void load(int roll);
    void save(int roll);
    static void clear(int roll);
    /// The roll gets a new task: it is cleared if the operator agrees, or if nobody can be asked.
    static void offerToClear(int roll, const QString &question);

    // While settings are loaded nobody is asked: what the operator has changed goes into a file of its own.

    /// A file that the program finds by itself replaces the roll.
    static void loadFromProgramFolder(int roll, const QString &name);
    void loadWordList();

    /// Where the rules or the word list came from; not told while the roll serves as neither.
    static void showSource(int roll, const QString &name);

private:
    static inline const QString wordListAtStart = QStringLiteral("Julius「単語・読み」リスト.txt");

    QString &nameOf(int roll, bool asRules);

    QString roll1Name = QStringLiteral("テンプレート前ロール.txt");
    QString roll2Name = roll1Name;
    QString roll3Name = roll1Name;
    QString rulesName = QStringLiteral("訂正前ロール.txt");
    QString wordListName = wordListAtStart;
};
