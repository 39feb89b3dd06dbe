#pragma once
#include "base/Callback.h"
#include "base/Log.h"
#include "framework/core/Singleton_Plano.h"

// Sends the log, and a picture of the screen, to the makers of the game.
class LogPrinterController : public Singleton_Plano<LogPrinterController> {
 public:
  void Init() { NOT_BUILT("keeping a copy of the log for its upload"); }
  void QuestForButtonState() { NOT_BUILT("asking whether the server takes a log"); }
  void BeginUploadLogs(bool /*uploadPic*/, Callback<void()> onCustomeScreenShotCallBack, const std::string& /*bugDesc*/,
                       int /*bugType*/) {
    NOT_BUILT("uploading the log");
    onCustomeScreenShotCallBack();  // nothing is to stay hidden for a picture
  }
};
