#pragma once

#include <QString>

#include <optional>

/// What one PC asks another to do: code,name,value,address. Name and address are those of the asking PC.
struct RemoteCommand
{
    QString code;
    QString name;
    /// May hold commas.
    QString value;
    QString address;
};

QString remoteCommandText(const RemoteCommand &command);
/// Nothing for a text with too few fields.
std::optional<RemoteCommand> remoteCommandFrom(const QString &text);

/// The answer says that the command was carried out: Ans,code,name,address
QString remoteAnswerText(const RemoteCommand &command);
bool isRemoteAnswer(const QString &text);

// The codes. Numbers that stand for nothing here are commands for the camera plug-ins.

/// The PC is to make the member with the address in the value its partner.
inline constexpr char16_t commandPair[] = u"15";
/// "Look here": to one member.
inline constexpr char16_t commandCall[] = u"52";
/// What the sender's attention button shows from now on.
inline constexpr char16_t commandMark[] = u"53";
inline constexpr char16_t commandRelease[] = u"54";
/// The same as a call, said to everybody.
inline constexpr char16_t commandCallToAll[] = u"55";
inline constexpr char16_t commandSaveForStart[] = u"【⑫★「起動時設定保存」ﾎﾀﾞﾝを押す】";
inline constexpr char16_t commandSearch[] = u"search";
/// The PC takes the name that it was given in an earlier session.
inline constexpr char16_t commandName[] = u"name";
inline constexpr char16_t commandGroup[] = u"group";
inline constexpr char16_t commandEcho[] = u"echo";
inline constexpr char16_t commandChannel[] = u"channel";

// The marks, as the attention buttons of the member monitor show them.

inline constexpr char16_t markFree[] = u"○";
/// This member has called us.
inline constexpr char16_t markCalling[] = u"●";
/// This member has got our call.
inline constexpr char16_t markReached[] = u"＃";
/// Somebody has called this member.
inline constexpr char16_t markCalled[] = u"！";
