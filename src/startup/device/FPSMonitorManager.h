#pragma once
#include "framework/core/Singleton_Enjin.h"

class LineChart;

// Counts frames in short samples for `FPSAnalysis`, and plots them for developers.
class FPSMonitorManager : public Singleton_Enjin<FPSMonitorManager> {
 public:
  static constexpr float SampleDurationTime = 0.1f;

  void Init();
  void ShowDebugWindow();
  void HideDebugWindow();
  void OnAnalysisDone();

 private:
  enum Line { Value, Average, Variance };

  void OnFrame() override;
  void OnDestroy() override;
  void BeginSample();
  void Plot(Line line, float value);

  double beginTime = 0;
  int frameCount = 0;
  Handle<LineChart> chart;
};
extern template ClassInfo& ClassInfo::Of<FPSMonitorManager>();
