#pragma once
#include "data/LoginData.h"
#include "protocol/titles.h"

// The player's name frames, as the server told them last.
class DecorateFarmeDataSingleton : public LoginData {
 public:
  std::vector<msg::Ref<msg::NameFrameDetail>> nameFrames;
  msg::Ref<msg::NameFrameDetail> CurrentNameFrame;

  void Listen() override;
  void Reset() override;
};
