#pragma once
#include "startup/updates/EnterLogicDownload.h"

class EnterLogicDataUpdate : public EnterLogicDownload {
 public:
  using EnterLogicDownload::EnterLogicDownload;
  void Enter() override;
};
