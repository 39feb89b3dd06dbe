#pragma once
#include "ui/boxes/ReadyFightWindow.h"

// The ready window of the ladder competition. It stays for a moment after its time is over.
class UIReadyFightLPController : public UIReadyFightBaseController {
 public:
  void Open() override;
  void RegisterEvent() override;
  void SendConfirmReadyRequest() override;
  void Update(float deltaTime) override;

 private:
  void OnConfirmReadyUpdate();
  float mDelayCloseTime = 0;
};
