#include "startup/updates/StageEnterLogicManager.h"

#include "engine/nodes/Engine.h"
#include "startup/updates/EnterLogicAppUpdate.h"
#include "startup/updates/EnterLogicCheckVersion.h"
#include "startup/updates/EnterLogicDataUpdate.h"
#include "startup/updates/EnterLogicGameSetting.h"
#include "startup/updates/EnterLogicPrepare.h"
#include "startup/updates/EnterLogicResUpdate.h"

void StageEnterLogicManager::InitState() {
  FsmControllerBase::InitState();
  AddState<EnterLogicPrepare>(EnterLogicType::Prepare);
  AddState<EnterLogicGameSetting>(EnterLogicType::GameSetting);
  AddState<EnterLogicCheckVersion>(EnterLogicType::CheckVersion);
  AddState<EnterLogicAppUpdate>(EnterLogicType::AppUpdate);
  AddState<EnterLogicDataUpdate>(EnterLogicType::DataUpdate);
  AddState<EnterLogicResUpdate>(EnterLogicType::ResUpdate);
}

void StageEnterLogicManager::ReplyChooseUpdateApp(bool chooseUpdate) {
  if (auto* state = dynamic_cast<EnterLogicAppUpdate*>(GetCurrentState())) state->ReplyChooseUpdateApp(chooseUpdate);
}
void StageEnterLogicManager::ReplyForceUpdateApp(bool chooseUpdate) {
  if (auto* state = dynamic_cast<EnterLogicAppUpdate*>(GetCurrentState())) state->ReplyForceUpdateApp(chooseUpdate);
}
void StageEnterLogicManager::ReplyForceUpdateRes(bool chooseUpdate) {
  if (auto* state = dynamic_cast<EnterLogicDownload*>(GetCurrentState())) state->ReplyForceUpdateRes(chooseUpdate);
}
void StageEnterLogicManager::ReplySilenceUpdateRes() {
  if (auto* state = dynamic_cast<EnterLogicDownload*>(GetCurrentState())) state->ReplySilenceUpdateRes();
}

void StageEnterLogicManager::ReplyUpdateFailed() {
  if (!GetCurrentState()) return;
  switch (GetCurrentStateType()) {
    case EnterLogicType::CheckVersion:
    case EnterLogicType::DataUpdate:
    case EnterLogicType::ResUpdate: return TheEngine().Quit();
    default: return;
  }
}
