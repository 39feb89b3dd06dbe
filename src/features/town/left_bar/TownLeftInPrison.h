#pragma once
#include "base/Date.h"
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "framework/events/EventManager.h"

namespace msg {
struct SCPrisonInfo;
}

// How long the player still sits in prison, and the way out.
class TownLeftInPrison : public Component {
 public:
  void SetPrisonTime(const msg::SCPrisonInfo& info);
  void OnClickPrisonOut();
  void OnClickSaveSelf();

 private:
  void OnCreate() override { On(CommonEvent::ON_SetPrisonInfoData, &TownLeftInPrison::SetPrisonTime); }
  void OnFrame() override;
  void SetFree();
  void Press() { inPrison ? OnClickSaveSelf() : OnClickPrisonOut(); }

  Ui<Text> prisonTime{this, "prisonTime"}, explain{this, "explain"};
  Ui<Button> prisonOutButton{this, "prisonOutButton", &TownLeftInPrison::Press};
  Ui<Node> ButtonEffect{this, "ButtonEffect"};
  Date _endTime;  // UTC
  bool inPrison = false;
};
extern template ClassInfo& ClassInfo::Of<TownLeftInPrison>();
