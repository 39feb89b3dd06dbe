#pragma once
#include "base/Callback.h"
#include "framework/core/Singleton_Plano.h"

struct FPSPeriodSample {
  float beginRealTime = 0;
  int Frames = 0;
  float endRealTime = 0, durationTime = 0;

  float GetSampleFPS() const { return Frames / durationTime; }
};

struct FPSAnalysisResult {
  float beginRealTime = 0, endRealTime = 0;
  int Frames = 0;
  float varianceOfSamples = 0, standardDeviationOfSamples = 0, averageFPSOfSamples = 0;

  std::string ToString() const;
};

// Looks at the latest samples every few seconds, and raises `ON_Analysis_LowFPS` when they stay slow. Main thread only.
class FPSAnalysis : public Singleton_Plano<FPSAnalysis> {
 public:
  void StartAnalysis(Callback<void()> onAnalysisDone);
  void AddSample(const FPSPeriodSample& sample);
  std::optional<FPSAnalysisResult> TryGetResultQueue() const { return latest; }
  void RemoveTimer();
  void StopAnalysisSamaples();

 private:
  void Analyse(const std::string&);

  bool isRunning = false;
  std::deque<FPSPeriodSample> samples;
  std::optional<FPSAnalysisResult> latest;
  size_t samplesGroupCount = 0;
  int averageFPSThreshold = 0, averageFPSResultCountThreshold = 0, averageFPSResultLowCounter = 0;
  int timerId = -1;
  Callback<void()> onDone;
};
