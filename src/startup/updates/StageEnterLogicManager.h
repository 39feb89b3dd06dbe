#pragma once
#include "base/Callback.h"
#include "framework/core/FsmControllerBase.h"

enum class EnterLogicType : int32_t { Prepare, GameSetting, CheckVersion, AppUpdate, DataUpdate, ResUpdate };

// Brings the client up to date, step by step: asks the account server which versions are current, then updates the
// application, the data and the resources. It shows nothing itself: the hooks tell what the player must see or decide,
// and the replies come back here. One that does not fit the present step is ignored.
class StageEnterLogicManager : public FsmControllerBase<EnterLogicType> {
 public:
  void InitState() override;
  void Start() { SwitchState(EnterLogicType::Prepare); }

  void ReplyChooseUpdateApp(bool chooseUpdate);
  void ReplyForceUpdateApp(bool chooseUpdate);
  void ReplyForceUpdateRes(bool chooseUpdate);
  void ReplySilenceUpdateRes();
  void ReplyUpdateFailed();  // the player gives up

  Callback<void(EnterLogicType)> OnEnterLogicTypeChange;
  Callback<void()> OnCheckVersion;
  Callback<void(int presetId)> OnCheckGameSetting;
  Callback<void()> OnChooseUpdateApp, OnForceUpdateApp;
  Callback<void(bool isForceUpdate, int64_t bytes)> OnForceUpdateRes;
  Callback<void()> OnUpdating, OnUpdateEnd, OnUpdateFailed;
  Callback<void()> OnStageEnterLogicOver;
};
