#pragma once

#include "typing/SkillReport.h"

#include <QObject>

/// Measures how well the operator types in the main input box ("入力技能判定"). Its panel lies over the
/// captions: small while a measurement runs, with all figures after it. The report joins the own display.
class SkillMeasurement : public QObject
{
    Q_OBJECT

public:
    explicit SkillMeasurement(InputCounts &counts);

    void StartMeasurement();
    /// Ends it with the full report.
    void ShowMeasurementReport();
    /// Ends a practice run with a short result.
    void ShowPracticeResult();

    /// Something stands in the box: the operator types.
    void beginInputPeriod();
    /// The line has left the box.
    void UpdateInputSeconds();

private:
    void choose(bool on);
    std::optional<Measurement> finish();
    Measurement measurement() const;
    static void showPanel(bool measuring);

    InputCounts &counts;
    QDateTime MeasureStartTime = QDateTime::currentDateTime();
    int MeasureBaseBytes = 0;
};
