#pragma once
#include "startup/updates/EnterLogicBase.h"

class AssetDownloadDriver;

// Updates one of the two channels.
class EnterLogicDownload : public EnterLogicBase {
 public:
  using EnterLogicBase::EnterLogicBase;
  void ReplyForceUpdateRes(bool chooseUpdate);  // without it the game cannot be played
  virtual void ReplySilenceUpdateRes();

 protected:
  void Begin(AssetDownloadDriver& driver);
};
