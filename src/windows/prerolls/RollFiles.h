#pragma once

#include <QObject>

struct FileDialog;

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

    /// A file that the program finds by itself replaces the roll. False when there is none.
    static bool loadFromProgramFolder(int roll, const QString &name);
    /// Where the rules or the word list came from; not told while the roll serves as neither.
    static void showSource(int roll, const QString &name);

private:
    QString &nameOf(int roll, bool asRules);

    QString roll1Name = QStringLiteral("テンプレート前ロール.txt");
    QString roll2Name = roll1Name;
    QString roll3Name = roll1Name;
    QString rulesName = QStringLiteral("訂正前ロール.txt");
    QString wordListName = QStringLiteral("Julius「単語・読み」リスト.txt");
};

/// The dialog is about to ask for a text file.
void prepareForTexts(FileDialog &dialog, const QString &name);
