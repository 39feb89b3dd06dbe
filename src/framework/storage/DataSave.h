#pragma once
#include "framework/config/SettingsFile.h"

// The client's own small memory: settings, choices, and that something was shown once.
//   DataSave::Instance().GetValue("AudioEffect", "1")
class DataSave : public SettingsFile {
 public:
  static DataSave& Instance();
  DataSave();
};
