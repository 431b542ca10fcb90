#pragma once

class QString;

/// The loaded library stays until the process is gone, whoever unloads it: a thread of its own may still run.
void keepLoaded(const QString &path);
