#pragma once

#include <QString>

#include <optional>

/// What PCs tell one another while the members of a group find together. A request goes to everybody,
/// an answer to one PC.
struct SearchMessage
{
    QString address;
    /// Answers only: whom it is for.
    QString addressee;
    QString name;
    /// "Req" asks for an answer; "Ans" says "you are in my table", "Ful" that it has no room.
    QString command;
    /// Requests only, but understood in answers too.
    std::optional<QString> group;

    /// A message that names no group concerns every group.
    bool concernsGroup(int number) const { return !group || *group == QString::number(number); }
};

/// address,name,Req,group
QString searchRequestText(const QString &address, const QString &name, int group);
SearchMessage searchRequestFrom(const QString &text);

/// address,addressee,name,command
QString searchAnswerText(const QString &address, const QString &addressee, const QString &name,
                         const QString &command);
SearchMessage searchAnswerFrom(const QString &text);
