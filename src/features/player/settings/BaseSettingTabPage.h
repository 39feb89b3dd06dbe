#pragma once
#include "engine/nodes/Component.h"

// A tab of the settings. What it shows is read each time it opens.
class BaseSettingTabPage : public Component {
 public:
  enum Id { Picture = 1, Audio, Other };

  virtual int SettingId() const = 0;
  virtual void OpenTab(int prevId) = 0;
  virtual void CloseTab(int toId) = 0;  // -1: the settings are left
};
