#pragma once
#include "ui/boxes/ReadyFightWindow.h"

// The ready window of the ladder competition.
class UIReadyFightLPController : public UIReadyFightBaseController {
 public:
  void Refresh() override { NOT_BUILT("the two sides of a ladder competition"); }
  void SendConfirmReadyRequest() override { NOT_BUILT("being ready for a ladder competition"); }
};
