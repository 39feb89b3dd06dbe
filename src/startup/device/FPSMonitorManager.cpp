#include "startup/device/FPSMonitorManager.h"

#include "assets/AssetManager.h"
#include "base/Clock.h"
#include "engine/bundles/FindAsset.h"
#include "engine/templates/Template.h"
#include "engine/widgets/LineChart.h"
#include "startup/device/FPSAnalysis.h"
#include "startup/device/PerformanceManager.h"

// All timers end with a login, and the table of the analysis is read only shortly before it: so each begins it anew.

void FPSMonitorManager::Init() {
  FPSAnalysis::Instance().StopAnalysisSamaples();
  FPSAnalysis::Instance().StartAnalysis({this, &FPSMonitorManager::OnAnalysisDone});
  BeginSample();
}

void FPSMonitorManager::OnDestroy() { FPSAnalysis::Instance().StopAnalysisSamaples(); }

void FPSMonitorManager::BeginSample() {
  frameCount = 0;
  beginTime = TheClock().Real();
}

void FPSMonitorManager::OnFrame() {
  ++frameCount;
  const double now = TheClock().Real();
  const auto duration = static_cast<float>(now - beginTime);
  if (duration <= SampleDurationTime) return;

  const auto* performance = PerformanceManager::Instance();
  if (performance && performance->IsLaunch() && !AssetManager::Instance().IsLoadingScene()) {
    const FPSPeriodSample sample{static_cast<float>(beginTime), frameCount, static_cast<float>(now), duration};
    FPSAnalysis::Instance().AddSample(sample);
    Plot(Value, sample.GetSampleFPS());
  }
  BeginSample();
}

void FPSMonitorManager::OnAnalysisDone() {
  const auto result = FPSAnalysis::Instance().TryGetResultQueue();
  if (!result) return;
  Plot(Average, result->averageFPSOfSamples);
  Plot(Variance, result->standardDeviationOfSamples);
}

void FPSMonitorManager::Plot(Line line, float value) {
  if (chart && chart->node.Active()) chart->Plot(line, value);
}

void FPSMonitorManager::ShowDebugWindow() {
  if (!chart) {
    const auto window = BuiltIn<Template>("Prefabs/FPSMonitor");
    if (!window) return Log::Error("the window for frame rates is missing");
    chart = Copy(*window, Find("/GameMain/Canvas")).GetOrAdd<LineChart>();
    chart->AddLine("FPS Value", Color::green);
    chart->AddLine("FPS Average", Color::yellow);
    chart->AddLine("FPS Variance", Color::red);
  }
  chart->node.SetActive(true);
}

void FPSMonitorManager::HideDebugWindow() {
  if (chart) chart->node.SetActive(false);
}

template ClassInfo& ClassInfo::Of<FPSMonitorManager>();
