#include "ui/effects/NewFuncOpenEffectManager.h"

#include "base/Find.h"
#include "engine/text/Text.h"
#include "features/guide/QxGuideFlagManager.h"
#include "features/town/menu/ExtractButtonGroup.h"
#include "framework/switches/SwitchManager.h"
#include "framework/tools/UExtensions.h"
#include "queries/TableNewFunctionOpenBlo.h"
#include "scene/auto_path/AutoPathManager.h"
#include "scene/objects/GamePlayerManager.h"
#include "ui/pages/PageHelpers.h"
#include "ui/pages/PageManager.h"
#include "ui/tweens/UGUITweens.h"
#include "ui/widgets/TransformUtility.h"

namespace {

// The tutorial waits for the effects of these features.
struct GuideFlag {
  std::string_view funcName;
  const char* key;
  bool isSent = false;
};
constexpr GuideFlag guideFlags[] = {{"ActivityRaid", "FuncOpen_ActivityRaid"},
                                    {"Recruit", "FuncOpen_Recruit", true},
                                    {"Arena", "FuncOpen_Arena"},
                                    {"SailLog", "FuncOpen_SailLog"}};

Page* CurrentPage() { return PageManager::Exists() ? PageManager::Instance().CurrentPage() : nullptr; }

void RevealButton(const TableNewFunctionOpen& row) {
  auto* group = CurrentPage() ? CurrentPage()->node.GetBelow<ExtractButtonGroup>() : nullptr;
  if (group && group->IsExtract() != (row.townPageExtracted != 0)) group->OnExtractButtonClick();
}

// It holds still for a second, flies for another, and shrinks away meanwhile.
void FlyToButton(Node& emblem, const TableNewFunctionOpen& row) {
  for (auto* tween : emblem.GetAll<UGUITweener>()) tween->ResetToBeginning();
  auto& flight = UGUITweener::Begin<UGUITweenPosition>(emblem, 1, 1, EaseMethod::EaseInOut);
  flight.from = Vec3{};
  flight.to = {static_cast<float>(row.posX), static_cast<float>(row.posY), 0};
  auto& shrinking = UGUITweener::Begin<UGUITweenScale>(emblem, 1.5f, 1.5f, EaseMethod::EaseOut);
  shrinking.from = Vec3::one;
  shrinking.to = Vec3{};
}
}

void NewFuncOpenEffectManager::Initialize() {
  if (std::exchange(_inited, true)) return;
  for (const auto* row : TableNewFunctionOpenBlo::GetAll()) {
    SwitchManager::Instance().RegistSwitchStateUpdateEvent(std::string(row->funcName),
                                                           {this, &NewFuncOpenEffectManager::SwitchStateUpdate});
  }
  atlas.Load(*this, mainAtlasPath);
}

void NewFuncOpenEffectManager::Unitialize() {
  if (!std::exchange(_inited, false)) return;
  StopAll();
  _newFuncs.clear();
  for (const auto* row : TableNewFunctionOpenBlo::GetAll()) {
    SwitchManager::Instance().UnregistSwitchStateUpdateEvent(std::string(row->funcName),
                                                             {this, &NewFuncOpenEffectManager::SwitchStateUpdate});
  }
  atlas.Release();
}

void NewFuncOpenEffectManager::SwitchStateUpdate(bool state, const std::string& switchName) {
  if (state) return PlayEffect(switchName, false);
  std::erase(_newFuncs, switchName);
}

void NewFuncOpenEffectManager::PlayEffect(const std::string& funcName, bool immediate) {
  if (immediate) return TryPlayEffect(funcName, true);
  if (!ContainsEx(_newFuncs, funcName)) _newFuncs.push_back(funcName);
}

void NewFuncOpenEffectManager::OnFrame() {
  if (_newFuncs.empty()) return;
  if (!IsInFront("TownPage") || !CurrentPage()->node.ActiveInTree()) return;
  const std::string funcName = std::move(_newFuncs.front());
  _newFuncs.pop_front();
  TryPlayEffect(funcName, false);
}

void NewFuncOpenEffectManager::TryPlayEffect(const std::string& funcName, bool immediate) {
  const auto* row = TableNewFunctionOpenBlo::GetTableNewFunctionOpen(funcName);
  if (!row) return Log::Error("{} not exists", funcName);
  if (row->funcParam == "UNKOWN") return Log::Info("图标未知 {}", funcName);
  Run(Play(*row, immediate));
}

Routine NewFuncOpenEffectManager::Play(const TableNewFunctionOpen& row, bool immediate) {
  co_await Seconds(0.5f);
  const auto onPlay = [this, &row](Node& effect) {
    AutoPathManager::Instance().ClearPlayerAutoPathTarget();
    GamePlayerManager::Instance().PlayerStopMovement();
    OnLoadFinish(row, effect);
  };
  constexpr int effect = UIEffectResId::EffectId_NewFunctionOpen;
  if (immediate) {
    UIEffectManager::PlayEffectImmediate(effect, &node, onPlay);
  } else {
    UIEffectManager::PlayEffectQueue(effect, &node, onPlay, UIEffectQueueId::NEW_FUN_OPEN);
  }
}

void NewFuncOpenEffectManager::OnLoadFinish(const TableNewFunctionOpen& row, Node& effect) const {
  RevealButton(row);
  TransformUtility::ResetTransform(effect);
  Node* emblem = ShowEmblem(row, effect);
  if (!emblem) return;
  FlyToButton(*emblem, row);
  if (const auto* flag = Find(guideFlags, &GuideFlag::funcName, row.funcName)) {
    emblem->GetOrAdd<ComponentCallBack>().OnDisableCallBack = [flag] {
      QxGuideFlagManager::Instance().SetFlagValue(flag->key, true, flag->isSent);
    };
  }
}

Node* NewFuncOpenEffectManager::ShowEmblem(const TableNewFunctionOpen& row, Node& effect) const {
  Node *image = effect.Find("scale/tihuan_image"), *word = effect.Find("scale/tihuan_word");
  if (!atlas.Exists() || !image || !word) return nullptr;
  const bool isIcon = row.funcType == 0;
  image->SetActive(isIcon);
  word->SetActive(!isIcon);
  if (isIcon) {
    atlas.Show(*image, row.funcParam);
  } else if (auto* label = word->Get<Text>()) {
    label->SetText(std::string(row.funcParam));
  }
  return isIcon ? image : word;
}
