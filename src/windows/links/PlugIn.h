#pragma once

#include <QLibrary>
#include <QObject>
#include <QSet>

/// A library that comes separately and works beside this program, in a window of its own. It lies in the
/// program folder. Its functions take texts in code page 932, and it calls back with such texts.
class PlugIn : public QObject
{
    Q_OBJECT

public:
    /// In the order in which they learn that the program ends.
    enum Name { CallBridge, Camera, NetCamera, CameraReceiver, Page, BridgeA, BridgeB, Speech };

    explicit PlugIn(Name name);
    ~PlugIn() override;

    /// Opens its window, or brings it forward, and hands it the callbacks. False when something is missing,
    /// which the operator is told.
    bool start();
    /// Whether its window is open.
    bool isRunning() const { return running; }
    /// Calls one of its functions: "sndmsg" is ext_x_sndmsg. False when it lacks that.
    bool tell(const char *operation, const QString &text);

    /// The same for another PC. Nobody here has asked for it, so the message log tells why it can't be.
    bool obey(const char *operation, const QString &command);

    // For a library that is opened in another way.

    /// Nothing is told when the file is missing.
    bool load();
    /// Null when the library lacks it, which the operator is told.
    QFunctionPointer function(const QString &wholeName);
    void setRunning() { running = true; }

    /// Says so.
    QString missingFile() const;

    /// All that run close their windows and go. Returns what they lacked for that.
    static QStringList UnloadPlugins();

    /// A library has called back, on whatever thread: the callbacks are numbered from 0. The text is its own.
    static void takeCall(Name name, int callback, const char *text);

signals:
    /// Never in the middle of a call to the library.
    void calledBack(int callback, const QString &text);
    /// Its window is closed; the library waits for the next start.
    void closed();

private:
    QString path() const;
    /// Empty, or what is missing.
    QString end();
    void complain(const QString &text);

    const Name name;
    QLibrary library;
    bool running = false;
    QSet<QString> complaints; ///< that nobody has confirmed yet
};
