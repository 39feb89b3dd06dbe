#include "ui/effects/UIEffectValidManager.h"

#include "framework/events/EventManager.h"
#include "network/modules/LogicModuleManager.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/Events.h"

namespace {
using namespace UIEffectQueueId;
constexpr int heldBack[] = {NORMAL, BOT_EFFECT, CHARACTOR_JOIN_OR_LEAVE, NEW_FUN_OPEN};

const LogicModule uIEffectValidManagerModule{LogicModule::UI, [] { UIEffectValidManager::Instance().Initialize(); },
                                             [] { UIEffectValidManager::Instance().UnInitialize(); }, nullptr};
}

void UIEffectValidManager::Initialize() {
  UnInitialize();
  On(CommonEvent::On_Hide_AllPlayingUIEffect, [] { HideUIEffect(); });
  On(CommonEvent::On_Show_AllPlayingUIEffect, [] { ShowUIEffect(); });
}

void UIEffectValidManager::HideUIEffect() {
  for (const int queue : heldBack) UIEffectManager::DisableUIEffectQueue(queue);
}

void UIEffectValidManager::ShowUIEffect() {
  for (const int queue : heldBack) UIEffectManager::EnableUIEffectQueue(queue);
}
