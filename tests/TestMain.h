#pragma once

#include <QSignalSpy>
#include <QTemporaryDir>
#include <QTest>

#include <functional>
#include <memory>
#include <vector>

/// One binary tests a folder of src/. A test file ends with VARNEL_TEST(ItsClass) and its moc.
using MakeTest = std::function<std::unique_ptr<QObject>()>;
std::vector<MakeTest> &registeredTests();

#define VARNEL_TEST(TestClass)                                                                               \
    static const bool registered##TestClass =                                                                \
        (registeredTests().push_back([] { return std::make_unique<TestClass>(); }), true);
