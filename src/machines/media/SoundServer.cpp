/*
 * Puts a question to the sound server from a thread, and takes silence of two seconds for a no.
 */
#include "media/SoundServer.h"

#include <QThread>

#include <memory>

using namespace std::chrono_literals;

bool askSoundServer(bool (*question)())
{
    const auto answer = std::make_shared<bool>(false); // the thread may outlast this call
    QThread *asking = QThread::create([question, answer] { *answer = question(); });
    asking->start();
    // The answer is read only once the thread has ended.
    return asking->wait(2s) && *answer;
}
