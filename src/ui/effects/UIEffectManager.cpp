#include "ui/effects/UIEffectManager.h"

#include "engine/templates/Class.h"
#include "ui/effects/UIEffectResManager.h"

namespace {
using Effects = std::vector<UIEffectManager::Effect>;

Class<UIEffectManager> uIEffectManagerEntry{"UIEffectManager"};

// Whoever hears that an effect begins may play others or clear all, so a copy of the list is walked.
void TickAll(Effects& effects) {
  for (const auto& effect : Effects(effects)) effect->Tick();
  std::erase_if(effects, [](const auto& effect) { return effect->IsOver(); });
}

void ClearAll(auto& effects) {
  for (const auto& effect : std::exchange(effects, {})) effect->Clear();
}
}

UIEffectManager& UIEffectManager::Instance() {
  if (!instance) {
    Node& node = MakeNode("UIEffects");
    node.Survive();
    instance = node.Add<UIEffectManager>();
  }
  return *instance;
}

UIEffectManager::Effect UIEffectManager::MakeEffect(int resId, Node* anchor, UIEffect::OnPlay onPlay, float duration) {
  return std::make_shared<UIEffect>(UIEffectResManager::Instance(), resId, anchor ? *anchor : Instance().node,
                                    std::move(onPlay), duration);
}

UIEffectManager::Effect UIEffectManager::PlayEffectImmediate(int resId, Node* anchor, UIEffect::OnPlay onPlay) {
  return Instance().uiEffectList.emplace_back(MakeEffect(resId, anchor, std::move(onPlay), -1));
}

UIEffectManager::Effect UIEffectManager::PlayEffectQueue(int resId, Node* anchor, UIEffect::OnPlay onPlay, int queueId,
                                                         float duration) {
  auto& waiting = GetEffectQueueManager(queueId).uiEffectQueue;
  return waiting.emplace_back(MakeEffect(resId, anchor, std::move(onPlay), duration));
}

UIEffectManager::UIEffectQueueManager& UIEffectManager::GetEffectQueueManager(int queueId) {
  auto& queues = Instance().uiEffectQueueDict;
  for (const auto& [id, queue] : queues) {
    if (id == queueId) return *queue;
  }
  return *queues.emplace_back(queueId, std::make_shared<UIEffectQueueManager>()).second;
}

void UIEffectManager::ClearUIEffectByResId(int resId, const Node* anchor) {
  if (!anchor || !instance) return;
  for (const auto& effect : instance->uiEffectList) {
    if (effect->GetResId() == resId && effect->IsAnchoredAt(*anchor)) effect->Clear();
  }
}

void UIEffectManager::Clear() {
  if (!instance) return;
  ClearAll(instance->uiEffectList);
  for (const auto& [id, queue] : std::exchange(instance->uiEffectQueueDict, {})) queue->Clear();
}

void UIEffectManager::OnFrame() {
  for (const auto& [id, queue] : auto(uiEffectQueueDict)) queue->Tick();
  TickAll(uiEffectList);
}

void UIEffectManager::UIEffectQueueManager::Tick() {
  if (enabled && !curEffect && !uiEffectQueue.empty()) {
    curEffect = uiEffectQueue.front();
    uiEffectQueue.pop_front();
  }
  TickAll(uiEffectList);
  if (const Effect current = curEffect) current->Tick();
  if (curEffect && curEffect->IsComplete()) uiEffectList.push_back(std::exchange(curEffect, {}));
}

void UIEffectManager::UIEffectQueueManager::Clear() {
  if (curEffect) std::exchange(curEffect, {})->Clear();
  ClearAll(uiEffectQueue);
  ClearAll(uiEffectList);
}
