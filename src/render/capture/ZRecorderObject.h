#pragma once
#include "engine/templates/Ui.h"

// For developers: writes each frame to a numbered file while it records.
class ZRecorderObject : public Component {
 public:
  Setting<std::string> screenshotOutputPath{this, "screenshotOutputPath"};
  std::string currentScreenshotFilePath, currentScreenshotFileName;

  void StartRecord();
  void StopRecord();
  bool isRecording() const { return capture.has_value(); }
  void SaveScreenshot(const std::string& screenshotPath);

  float GetDuration() const { return float(lastFrameTime - firstFrameTime); }
  int GetFrameCount() const { return _index; }  // the number of the next one
  float GetCalculatedFramerate() const { return GetDuration() > 0 ? float(_index) / GetDuration() : 0; }

  void OnDisable() override { StopRecord(); }

 private:
  Routine Record();
  std::optional<Running> capture;
  int _index = 1;
  double firstFrameTime = -1, lastFrameTime = -1;
};
