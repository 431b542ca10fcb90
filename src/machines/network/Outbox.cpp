#include "network/Outbox.h"

#include <QDeadlineTimer>
#include <QThread>

#include <algorithm>

void Outbox::send(Parcel parcel)
{
    if (parcel.isEmpty())
        return;
    const auto [queue, isNew] = queues.try_emplace(parcel.kind());
    if (isNew)
        connect(&queue->second, &SendingQueue::failed, this, &Outbox::failed);
    queue->second.send(std::move(parcel));
}

bool Outbox::isEmpty() const
{
    return std::all_of(queues.begin(), queues.end(),
                       [](const auto &queue) { return queue.second.isEmpty(); });
}

void Outbox::finish()
{
    const QDeadlineTimer end(1000);
    while (!isEmpty() && !end.hasExpired()) {
        for (auto &[kind, queue] : queues)
            queue.goOn();
        QThread::msleep(1);
    }
    queues.clear();
}
