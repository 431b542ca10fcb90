#pragma once

#include "display/Caption.h"

#include <QObject>

#include <functional>

/// From now on the listener gets every caption once, whoever wrote it: for programs that take captions over.
void copyCaptions(QObject *listener, const std::function<void(const Caption &caption)> &take);
