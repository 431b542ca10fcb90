#pragma once

#include <QObject>

#include <array>

class QComboBox;

/// The pairs ① to ④ that take turns: chosen here, called by the contact window, which shows their names.
class PartnerPairs : public QObject
{
    Q_OBJECT

public:
    PartnerPairs();

    /// The two of a pair, 1 to 4, become partners.
    void sendAssignment(int pair);

private:
    struct Pair
    {
        QComboBox *first;
        QComboBox *second;
    };
    void refuseFarPair(int pair);
    void RefreshPartnerPage();

    std::array<Pair, 4> pairs;
};
