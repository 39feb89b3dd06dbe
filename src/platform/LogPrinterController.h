#pragma once
#include "base/Scope.h"
#include "framework/core/Singleton_Enjin.h"

// Copies the engine's log into the log's files. When the player reports a fault, or the server asks for it, it sends
// them off with a picture of the screen and tells the server where they are.
class LogPrinterController : public Singleton_Enjin<LogPrinterController> {
 public:
  void Init();  // with each login: the server may ask for the log
  void Uninit() { handlers.End(); }

  // The answer comes as LOG_CAN_UPLOAD.
  void QuestForButtonState();

  // Ends with LOG_UPLOAD_SUCC; if the report did not reach the server, with LOG_CAN_UPLOAD, since it may be sent again.
  // The callback is called as soon as the picture is taken.
  void BeginUploadLogs(bool uploadPic, Callback<void()> onCustomeScreenShotCallBack, const std::string& bugDesc,
                       int bugType);

  void OnCreate() override;
  void OnDestroy() override;

 private:
  struct Report {
    bool withPicture = false;
    Callback<void()> onPicture;
    std::string description{};
    int bugType = -1;
  };
  Routine AskWhetherAllowed();
  Routine Upload(Report report);

  int observer = 0;
  Scope handlers;
  Running upload;
};
