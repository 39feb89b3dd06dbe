#include "startup/device/FPSAnalysis.h"

#include "assets/AssetManager.h"
#include "base/Format.h"
#include "base/HandOver.h"
#include "framework/events/EventManager.h"
#include "framework/time/TimerManager.h"
#include "startup/Events.h"
#include "tables/TableFPSAnalysisConfig.h"

static FPSAnalysisResult Summary(const std::deque<FPSPeriodSample>& samples) {
  FPSAnalysisResult result{.beginRealTime = samples[0].beginRealTime, .endRealTime = samples[0].endRealTime};
  float rates = 0, squares = 0;
  for (const auto& sample : samples) {
    result.beginRealTime = std::min(result.beginRealTime, sample.beginRealTime);
    result.endRealTime = std::max(result.endRealTime, sample.endRealTime);
    result.Frames += sample.Frames;
    rates += sample.GetSampleFPS();
  }
  result.averageFPSOfSamples = rates / samples.size();
  for (const auto& sample : samples) squares += std::pow(sample.GetSampleFPS() - result.averageFPSOfSamples, 2.f);
  result.varianceOfSamples = squares / samples.size();
  result.standardDeviationOfSamples = std::sqrt(result.varianceOfSamples);
  return result;
}

std::string FPSAnalysisResult::ToString() const {
  return text::Format("FPS样本分析结果 FPS均值{0} FPS方差{1} FPS标准差{2} 样本总数量{3}  开始时间{4} 结束时间{5}",
                      averageFPSOfSamples, varianceOfSamples, standardDeviationOfSamples, Frames, beginRealTime,
                      endRealTime);
}

void FPSAnalysis::StartAnalysis(Callback<void()> onAnalysisDone) {
  using Config = TableFPSAnalysisConfig;
  samplesGroupCount = std::max(Config::SamplesGroupCount, 1);
  averageFPSThreshold = Config::AverageFPSThreshold;
  averageFPSResultCountThreshold = Config::AverageFPSResultCountThreshold;
  if (std::exchange(isRunning, true)) return;

  onDone = std::move(onAnalysisDone);
  samples.clear();
  averageFPSResultLowCounter = 0;
  RemoveTimer();
  timerId = TimerManager::Instance().CreateAndStart(Config::AnalysisMsTime, {this, &FPSAnalysis::Analyse},
                                                    {.needLoop = true});
  Log::Info("<color=cyan>StartAnalysis FPS</color>");
}

void FPSAnalysis::AddSample(const FPSPeriodSample& sample) {
  if (!isRunning) return Log::Error("Init First before add Sample");
  samples.push_back(sample);
  while (samples.size() > samplesGroupCount) samples.pop_front();
}

void FPSAnalysis::Analyse(const std::string&) {
  if (AssetManager::Instance().IsLoadingScene()) {
    averageFPSResultLowCounter = 0;
    return;
  }
  if (samples.size() < samplesGroupCount) return;
  latest = Summary(samples);
  if (onDone) HandOver::Add([done = onDone] { done(); });

  averageFPSResultLowCounter = latest->averageFPSOfSamples < averageFPSThreshold ? averageFPSResultLowCounter + 1 : 0;
  if (averageFPSResultLowCounter <= averageFPSResultCountThreshold) return;
  averageFPSResultLowCounter = 0;
  EventManager::TriggerEvent(CommonEvent::ON_Analysis_LowFPS);
}

void FPSAnalysis::RemoveTimer() {
  if (timerId != -1) TimerManager::Instance().Remove(std::exchange(timerId, -1));
}

void FPSAnalysis::StopAnalysisSamaples() {
  RemoveTimer();
  isRunning = false;
}
