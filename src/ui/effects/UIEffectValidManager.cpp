#include "ui/effects/UIEffectValidManager.h"

#include "framework/events/EventManager.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/Events.h"

static const LoginDataEntry<UIEffectValidManager> uIEffectValidManagerEntry;

namespace {
using namespace UIEffectQueueId;
constexpr int heldBack[] = {NORMAL, BOT_EFFECT, CHARACTOR_JOIN_OR_LEAVE, NEW_FUN_OPEN};

}

void UIEffectValidManager::Listen() {
  On(CommonEvent::On_Hide_AllPlayingUIEffect, [] { HideUIEffect(); });
  On(CommonEvent::On_Show_AllPlayingUIEffect, [] { ShowUIEffect(); });
}

void UIEffectValidManager::HideUIEffect() {
  for (const int queue : heldBack) UIEffectManager::DisableUIEffectQueue(queue);
}

void UIEffectValidManager::ShowUIEffect() {
  for (const int queue : heldBack) UIEffectManager::EnableUIEffectQueue(queue);
}
