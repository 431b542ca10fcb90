#include "links/PlugIn.h"

#include "controls/Messages.h"
#include "options/MessageLog.h"
#include "platform/Libraries.h"
#include "platform/ProgramFolder.h"
#include "text/Cp932.h"

#include <QCoreApplication>
#include <QFileInfo>

#include <array>

namespace {

using TextFunction = void (*)(const char *text);

/// Callbacks know nothing of who is called, so each plug-in has its own.
template<PlugIn::Name name, int callback>
void callBack(const char *text)
{
    PlugIn::takeCall(name, callback, text);
}

struct Row
{
    const char *library;
    /// What it says when its window was closed.
    const char16_t *closingWord;
    /// One for words; two for words and texts.
    TextFunction takesWords;
    TextFunction takesTexts = nullptr;
};

constexpr std::array<Row, 8> rows{{
    {"ext_call", nullptr, nullptr},
    {"ext_cam", u"webcamクローズ", callBack<PlugIn::Camera, 0>},
    {"ext_cam_net", u"cam_netクローズ", callBack<PlugIn::NetCamera, 0>},
    {"ext_cam_in", u"cam_inクローズ", callBack<PlugIn::CameraReceiver, 0>},
    {"ext_page", u"httpクローズ", callBack<PlugIn::Page, 0>},
    {"ext_bra", u"braクローズ", callBack<PlugIn::BridgeA, 0>, callBack<PlugIn::BridgeA, 1>},
    {"ext_brb", u"brbクローズ", callBack<PlugIn::BridgeB, 0>, callBack<PlugIn::BridgeB, 1>},
    {"ext_voice", u"s2tクローズ", callBack<PlugIn::Speech, 0>, callBack<PlugIn::Speech, 1>},
}};

/// Those that exist now.
std::array<PlugIn *, rows.size()> plugIns{};

/// In bytes. More than any text that a window shows; a library that forgets the end of one does no harm.
constexpr size_t longestText = 65536;

/// The functions of the call bridge have names of their own.
QString functionName(PlugIn::Name name, const char *operation)
{
    const QString prefix =
        name == PlugIn::CallBridge ? QString() : QLatin1StringView(rows[name].library) + u'_';
    return prefix + QLatin1StringView(operation);
}

QString missingFunction(const QString &name)
{
    return QStringLiteral("関数%1が見つからない").arg(name);
}

} // namespace

PlugIn::PlugIn(Name name) : name(name)
{
    plugIns[name] = this;
}

PlugIn::~PlugIn()
{
    plugIns[name] = nullptr;
    if (library.isLoaded()) // its window is closed, but it was never told to end
        keepLoaded(path());
}

QString PlugIn::path() const
{
    return programFile(QLatin1StringView(rows[name].library) + QStringLiteral(".so"));
}

QString PlugIn::missingFile() const
{
    return QLatin1StringView(rows[name].library) + QStringLiteral(".dllがありません");
}

bool PlugIn::load()
{
    if (library.isLoaded())
        return true;
    library.setFileName(path());
    return library.load();
}

QFunctionPointer PlugIn::function(const QString &wholeName)
{
    const QFunctionPointer found = library.isLoaded() ? library.resolve(wholeName.toLatin1()) : nullptr;
    if (!found)
        complain(missingFunction(wholeName));
    return found;
}

bool PlugIn::tell(const char *operation, const QString &text)
{
    const auto takeText = reinterpret_cast<TextFunction>(function(functionName(name, operation)));
    if (takeText)
        takeText(toCp932(text).constData());
    return takeText != nullptr;
}

bool PlugIn::obey(const char *operation, const QString &command)
{
    const QString function = functionName(name, operation);
    if (running && library.resolve(function.toLatin1()))
        return tell(operation, command);
    if (running)
        AddMessageLog(missingFunction(function));
    else if (QFileInfo::exists(path()))
        AddMessageLog(QLatin1StringView(rows[name].library) + QStringLiteral(".dllが起動されていません。"));
    else
        AddMessageLog(missingFile());
    return false;
}

bool PlugIn::start()
{
    if (!load()) {
        complain(missingFile());
        return false;
    }
    const bool opens = tell("show", running ? QStringLiteral("show") : QStringLiteral("new"));
    if (!opens && name != NetCamera) // which can do without a window
        return false;
    running = true;

    const Row &row = rows[name];
    const QFunctionPointer takeCallbacks = function(functionName(name, "SetFuncMainApp"));
    if (!takeCallbacks)
        return false;
    if (row.takesTexts)
        reinterpret_cast<void (*)(TextFunction, TextFunction)>(takeCallbacks)(row.takesWords, row.takesTexts);
    else
        reinterpret_cast<void (*)(TextFunction)>(takeCallbacks)(row.takesWords);
    return true;
}

QString PlugIn::end()
{
    if (!std::exchange(running, false))
        return {};
    const QString closing = functionName(name, name == CallBridge ? "VoxaEnd" : "show");
    const QFunctionPointer close = library.resolve(closing.toLatin1());
    if (!close)
        return missingFunction(closing); // its window is open: it stays until all windows go
    if (name == CallBridge)
        close();
    else
        reinterpret_cast<TextFunction>(close)("close");
    library.unload();
    return {};
}

QStringList PlugIn::UnloadPlugins()
{
    QStringList missing;
    for (PlugIn *plugIn : plugIns) {
        if (plugIn)
            missing += plugIn->end();
    }
    missing.removeAll(QString());
    return missing;
}

void PlugIn::takeCall(Name name, int callback, const char *text)
{
    if (!text)
        return;
    const QByteArray copy(text, static_cast<qsizetype>(qstrnlen(text, longestText)));
    const auto pass = [name, callback, copy] {
        PlugIn *plugIn = plugIns[name];
        if (!plugIn)
            return;
        const QString heard = fromCp932(copy);
        const char16_t *closingWord = rows[name].closingWord;
        const bool closes = callback == 0 && closingWord && heard == QStringView(closingWord);
        if (closes)
            plugIn->running = false;
        emit plugIn->calledBack(callback, heard);
        if (closes)
            emit plugIn->closed();
    };
    QMetaObject::invokeMethod(QCoreApplication::instance(), pass, Qt::QueuedConnection);
}

/// Later: whatever the library was called for goes on. One box is enough until somebody has closed it.
void PlugIn::complain(const QString &text)
{
    if (complaints.contains(text))
        return;
    complaints.insert(text);
    const auto show = [this, text] {
        showMessage(text);
        complaints.remove(text);
    };
    QMetaObject::invokeMethod(this, show, Qt::QueuedConnection);
}
