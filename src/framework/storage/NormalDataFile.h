#pragma once
#include "framework/config/SettingsFile.h"

// A settings file of its owner's own. The name is a plain one; any other throws.
class NormalDataFile : public SettingsFile {
 public:
  explicit NormalDataFile(const std::string& fileName);
  static std::string FileDirectory();

  void ClearAll();
};
