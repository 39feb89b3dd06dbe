/*
 * Runs the update steps of the login. `enterLogicManager` decides which step is due and calls back
 * into the handlers here, which show a box or progress on `checkVersionUI`; the player's answer
 * goes back to the manager or straight to the download driver. The end of the data phase leads to
 * the resource update. The end of any other update tears the login view down, initialises the
 * assets anew and builds the view again before the game setting step is entered.
 */
#include "startup/login/LoginCheckVersion.h"

#include "assets/AssetManager.h"
#include "base/Format.h"
#include "base/Log.h"
#include "data/settings/GameSettingData.h"
#include "engine/nodes/Engine.h"
#include "framework/core/Singleton_Enjin.h"
#include "framework/language/LanguageTool.h"
#include "framework/storage/DataSave.h"
#include "framework/storage/FileUtils.h"
#include "startup/GameMain.h"
#include "startup/updates/AssetDownloadDriver.h"
#include "startup/updates/ProgressiveDownloadGate.h"

using Config = AssetUpdateConfig;

LoginCheckVersion::LoginCheckVersion(LoginLogicType type, FsmControllerBase<LoginLogicType>& controller)
    : LoginLogicBase(type, controller) {
  auto& steps = enterLogicManager;
  steps.InitState();
  steps.OnCheckVersion = {this, &LoginCheckVersion::OnCheckVersion};
  steps.OnCheckGameSetting = {this, &LoginCheckVersion::OnCheckGameSetting};
  steps.OnChooseUpdateApp = {this, &LoginCheckVersion::OnChooseUpdateApp};
  steps.OnForceUpdateApp = {this, &LoginCheckVersion::OnForceUpdateApp};
  steps.OnForceUpdateRes = {this, &LoginCheckVersion::OnForceUpdateRes};
  steps.OnUpdating = {this, &LoginCheckVersion::OnUpdating};
  steps.OnUpdateEnd = {this, &LoginCheckVersion::OnUpdateEnd};
  steps.OnUpdateFailed = {this, &LoginCheckVersion::OnUpdateFailed};
  steps.OnStageEnterLogicOver = {this, &LoginCheckVersion::OnStageEnterOver};
}

void LoginCheckVersion::Enter() {
  ProgressiveDownloadGate::ResetPrompt();
  ShowUI();
  // The view has to be fetched first, because the steps call back into handlers that work on
  // `checkVersionUI`.
  enterLogicManager.Start();
}

void LoginCheckVersion::ShowUI() {
  checkVersionUI = LogicManager().GetCheckVersionUILogic();
  LogicManager().OnShowCheckVersionUI();
}

void LoginCheckVersion::OnCheckVersion() {
  if (checkVersionUI) checkVersionUI->CheckVersion();
}

void LoginCheckVersion::OnChooseUpdateApp() {
  checkVersionUI->ChooseUpdateAppBox({this, &LoginCheckVersion::ReplyChooseUpdateApp});
}
void LoginCheckVersion::OnForceUpdateApp() {
  checkVersionUI->ForceUpdateAppBox({this, &LoginCheckVersion::ReplyForceUpdateApp});
}

// A list of files is known. Nothing is downloaded before the player or an earlier choice agrees.
void LoginCheckVersion::OnForceUpdateRes(bool isForceUpdate, int64_t size) {
  const bool hasAllAlready = AssetDownloadDriver::Instance().LocalHasBackgroundLevel();
  if (!IsDataPhase() && !Config::HasChosenDownloadMode() && hasAllAlready) Config::SetPlayerMaxForceLevel(1);
  if (isForceUpdate) {
    OnBeforePlay(size);
  } else {
    OnBackground(size);
  }
}

void LoginCheckVersion::OnBeforePlay(int64_t size) {
  const int64_t background = AssetDownloadDriver::Instance().SilenceRemainSize();
  if (!IsDataPhase() && background > 0 && !Config::HasChosenDownloadMode()) {
    // With 200 to fetch now and 800 left for the background, the box gets 1000 for the full
    // download and 200 for the short one.
    checkVersionUI->ChooseDownloadModeBox(size + background, size, {this, &LoginCheckVersion::OnChooseDownloadMode});
  } else {
    checkVersionUI->ForceUpdateResBox(size, {this, &LoginCheckVersion::ReplyForceUpdateRes});
  }
}

// The tests go from the cases that need no question to those that do. The data phase never asks, a
// level above 0 confirms the download at once, and a player who was already asked this session is
// not asked again.
void LoginCheckVersion::OnBackground(int64_t size) {
  if (IsDataPhase()) return enterLogicManager.ReplySilenceUpdateRes();
  if (Config::PlayerMaxForceLevel() > 0) return AssetDownloadDriver::Instance().ConfirmDownload();
  if (askedFinishDownloadThisSession) return enterLogicManager.ReplySilenceUpdateRes();
  if (!Config::HasChosenDownloadMode()) {
    askedFinishDownloadThisSession = true;
    return checkVersionUI->FinishDownloadBox(size, {this, &LoginCheckVersion::OnChooseFinishDownload});
  }
  Config::SetPlayerMaxForceLevel(1);  // the fast download was meant for the first start
  checkVersionUI->ForceUpdateResBox(size, {this, &LoginCheckVersion::ReplyForceUpdateRes});
}

void LoginCheckVersion::OnChooseDownloadMode(bool chooseFull) {
  // The answer is stored as level 1 or 0. Either way the forced update is agreed to, and with 0
  // the flag below keeps `OnBackground` from asking again.
  Config::SetPlayerMaxForceLevel(chooseFull);
  askedFinishDownloadThisSession = true;
  enterLogicManager.ReplyForceUpdateRes(true);
}

void LoginCheckVersion::OnChooseFinishDownload(bool chooseFull) {
  if (!chooseFull) return enterLogicManager.ReplySilenceUpdateRes();
  Config::SetPlayerMaxForceLevel(1);
  AssetDownloadDriver::Instance().ConfirmDownload();
}

void LoginCheckVersion::OnUpdating() {
  if (!checkVersionUI) return;
  const auto& driver = AssetDownloadDriver::Instance();
  // A lambda, so that the file counts are formatted only outside the data phase.
  const auto files = [&] {
    return text::Format(LanguageTool::GetTextNoUpdate(1031), driver.GetLoadedNumber(), driver.GetTotalNumber(),
                        FileUtils::GetSizeString(driver.LoadedFileSize()),
                        FileUtils::GetSizeString(driver.TotalFileSize()));
  };
  checkVersionUI->UpdateProgress(driver.GetProcess(), IsDataPhase() ? LanguageTool::GetTextNoUpdate(1032) : files());
}

void LoginCheckVersion::OnUpdateEnd() {
  if (checkVersionUI) checkVersionUI->SetCheckText(LanguageTool::GetTextNoUpdate(1069));
  if (IsDataPhase()) return enterLogicManager.SwitchState(EnterLogicType::ResUpdate);
  LogicManager().DestroyLoginUI(false);
  // From here until `ShowUI` runs again there is no view, and progress or failure calls that
  // arrive meanwhile return early.
  checkVersionUI = nullptr;
  FreeUnused();
  AssetManager::Instance().Init({this, &LoginCheckVersion::AssetInitCallBack});
}

void LoginCheckVersion::AssetInitCallBack(bool success) {
  if (LogicManager().GetCurrentState() != this) return;  // back at the login meanwhile
  if (!success) return CheckVersionUILogic::AssetInitFailedBox({this, &LoginCheckVersion::ReplyAssetFailed});
  if (!LogicManager().LoadLoginUI()) return;
  // The old view was destroyed before the assets were initialised, so the handle must be fetched
  // again for the new one.
  ShowUI();
  enterLogicManager.SwitchState(EnterLogicType::GameSetting);
}

void LoginCheckVersion::OnCheckGameSetting(int presetId) {
  Log::Info("<color=red>--------------------[设备推荐设置]------PresetId</color>: {}", presetId);
  GameSettingData::RecommendPreset(presetId);
}

void LoginCheckVersion::OnStageEnterOver() {
  // `GoOnAfterLogin` reads this flag, so a later login goes to the server list instead of through
  // this check again.
  LogicManager().isCheckVersionOver = true;
  LogicManager().PrepareData();
}

void LoginCheckVersion::OnUpdateFailed() {
  if (!checkVersionUI) return;
  const Callback<void(int)> answer(this, &LoginCheckVersion::ReplyUpdateFailed);
  // A failure while the version is still being checked gets its own box, as it is not yet known
  // whether there is an update.
  const bool isKnown = enterLogicManager.GetCurrentStateType() != EnterLogicType::CheckVersion;
  if (isKnown) {
    checkVersionUI->UpdateFailedBox(answer);
  } else {
    checkVersionUI->VersionUnknownBox(answer);
  }
}

void LoginCheckVersion::ReplyUpdateFailed(int answer) {
  if (answer != 0) {
    GameMain::BackToLogin();
  } else {
    enterLogicManager.ReplyUpdateFailed();
  }
}
void LoginCheckVersion::ReplyAssetFailed(int answer) {
  // Zero quits here, whereas in `ReplyUpdateFailed` it hands the failure back to the update steps.
  if (answer != 0) return GameMain::BackToLogin();
  TheEngine().Quit();
}
