/*
 * Steps effects once a frame, from two sources: those in playing, and at most one current effect
 * for each queue. A queue hands its current effect over to playing once that is complete, which
 * makes room for the next. Effects that are over are then dropped from playing.
 */
#include "framework/effects/CommonEffectManager.h"

Node* CommonEffectManager::SceneRoot() const { return Find("/GameMain/SceneRoot"); }
Node* CommonEffectManager::UIRoot() const { return Find("/GameMain/Canvas"); }

CommonEffectManager::Effect CommonEffectManager::PlayEffectImmediate(CommonEffectResId resId, Node* anchor,
                                                                     Notice onPlay, Notice onComplete,
                                                                     bool directParent) {
  return playing.emplace_back(
      std::make_shared<CommonEffect>(resId, anchor, std::move(onPlay), std::move(onComplete), directParent));
}

CommonEffectManager::Effect CommonEffectManager::PlayEffectQueue(CommonEffectResId resId, Node* anchor, Notice onPlay,
                                                                 Notice onComplete, int queueId, float duration) {
  auto effect = std::make_shared<CommonEffect>(resId, anchor, std::move(onPlay), std::move(onComplete), false);
  // The default of -1, like 0, keeps the duration of the table row.
  if (duration > 0) effect->SetDuration(duration);
  queues[queueId].waiting.push_back(effect);
  return effect;
}

void CommonEffectManager::OnFrame() {
  // The copy also keeps cleared effects alive until their Tick, which returns at once. One begun
  // by a notice gets its first step in the next frame.
  std::vector<Effect> stepped = playing;  // notices may begin and clear effects
  for (auto& [id, queue] : queues) {
    // Disabling a queue holds back the next effect, while the current one runs on.
    if (queue.enabled && !queue.current && !queue.waiting.empty()) {
      queue.current = std::move(queue.waiting.front());
      queue.waiting.pop_front();
    }
    if (queue.current) stepped.push_back(queue.current);
  }
  for (const Effect& effect : stepped) effect->Tick();

  for (auto& [id, queue] : queues) {
    // A looping effect with a duration of 2 moves over after 2 seconds and stays in playing, and
    // the next in its queue begins a frame later. One that is over is moved too, and erased just
    // below.
    if (queue.current && queue.current->IsComplete()) playing.push_back(std::exchange(queue.current, nullptr));
  }
  std::erase_if(playing, [](const Effect& effect) { return effect->IsOver(); });
}

void CommonEffectManager::Clear() {
  const auto ended = std::exchange(playing, {});
  // The enabled flags go with the queues, so a disabled queue is enabled again when it is next
  // used.
  const auto dropped = std::exchange(queues, {});
  for (const Effect& effect : ended) effect->Clear();
  for (const auto& [id, queue] : dropped) {
    if (queue.current) queue.current->Clear();
    for (const Effect& effect : queue.waiting) effect->Clear();
  }
}

template ClassInfo& ClassInfo::Of<CommonEffectManager>();
