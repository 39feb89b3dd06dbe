/*
 * Declares the login step that wraps a state machine of its own. The manager calls the private
 * handlers, some of these open a box on the view, and the box's answer arrives at another handler,
 * which passes it to the manager or acts on it.
 */
#pragma once
#include "base/Handle.h"
#include "startup/login/LoginLogicBase.h"
#include "startup/updates/CheckVersionUILogic.h"
#include "startup/updates/StageEnterLogicManager.h"

// Brings the client up to date before the tables are loaded, and asks the player what that may cost.
class LoginCheckVersion : public LoginLogicBase {
 public:
  LoginCheckVersion(LoginLogicType type, FsmControllerBase<LoginLogicType>& controller);
  void Enter() override;
  // The inner steps run under their own manager, so leaving this step has to stop them too.
  void Leave() override { enterLogicManager.StopStateManager(); }

 private:
  void ShowUI();
  bool IsDataPhase() const { return enterLogicManager.GetCurrentStateType() == EnterLogicType::DataUpdate; }

  void OnCheckVersion();
  void OnCheckGameSetting(int presetId);
  void OnChooseUpdateApp();
  void OnForceUpdateApp();
  void OnForceUpdateRes(bool isForceUpdate, int64_t size);
  void OnBeforePlay(int64_t size);
  void OnBackground(int64_t size);
  void OnUpdating();
  void OnUpdateEnd();
  void OnUpdateFailed();
  void OnStageEnterOver();

  void ReplyChooseUpdateApp(bool chooseUpdate) { enterLogicManager.ReplyChooseUpdateApp(chooseUpdate); }
  void ReplyForceUpdateApp(bool chooseUpdate) { enterLogicManager.ReplyForceUpdateApp(chooseUpdate); }
  void ReplyForceUpdateRes(bool chooseUpdate) { enterLogicManager.ReplyForceUpdateRes(chooseUpdate); }
  void OnChooseDownloadMode(bool chooseFull);
  void OnChooseFinishDownload(bool chooseFull);
  void ReplyUpdateFailed(int answer);
  void ReplyAssetFailed(int answer);
  void AssetInitCallBack(bool success);

  StageEnterLogicManager enterLogicManager;
  Handle<CheckVersionUILogic> checkVersionUI;  // of the present login view
  // Set once the player has been asked about the background files. Nothing here clears it, so it
  // lasts as long as this object.
  bool askedFinishDownloadThisSession = false;
};
