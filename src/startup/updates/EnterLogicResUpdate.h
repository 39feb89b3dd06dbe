#pragma once
#include "startup/updates/EnterLogicDownload.h"

class EnterLogicResUpdate : public EnterLogicDownload {
 public:
  using EnterLogicDownload::EnterLogicDownload;
  void Enter() override;
  void Leave() override;
  void ReplySilenceUpdateRes() override;  // the rest comes while the game is played
};
