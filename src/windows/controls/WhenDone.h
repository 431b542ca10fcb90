#pragma once

#include <QFutureWatcher>

/// Hands the result of another thread to the function, on the main thread, unless the owner is gone by then.
/// QFuture::then() of Qt 6.4 crashes in that case.
template<class Result, class Function>
void whenDone(const QFuture<Result> &work, QObject *owner, Function take)
{
    auto *watcher = new QFutureWatcher<Result>(owner);
    QObject::connect(watcher, &QFutureWatcherBase::finished, owner, [watcher, take] {
        take(watcher->result());
        watcher->deleteLater();
    });
    watcher->setFuture(work);
}
