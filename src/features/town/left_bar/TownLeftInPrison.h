/*
 * Declares a panel that follows the prison info event and whose one button changes its meaning
 * with inPrison: a held player asks about paying for freedom, a free one walks to the gatekeeper.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "features/town/Events.h"
#include "framework/events/EventManager.h"
#include "ui/texts/TimeLeftLabel.h"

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
  void SetFree();
  void Press() {
    if (inPrison) return OnClickSaveSelf();
    OnClickPrisonOut();
  }

  Ui<TimeLeftLabel> prisonTime{this, "prisonTime"};
  Ui<Text> explain{this, "explain"};
  Ui<Button> prisonOutButton{this, "prisonOutButton", &TownLeftInPrison::Press};
  Ui<Node> ButtonEffect{this, "ButtonEffect"};
  // Set by SetPrisonTime and SetFree; Press reads it.
  bool inPrison = false;
};
extern template ClassInfo& ClassInfo::Of<TownLeftInPrison>();
