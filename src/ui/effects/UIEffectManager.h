#pragma once
#include "ui/effects/UIEffect.h"

// Any other number makes a queue too.
namespace UIEffectQueueId {
enum : int {
  NORMAL = 1000,
  BOT_EFFECT,
  CHARACTOR_JOIN_OR_LEAVE,
  FIGHTPOWER_CHANGE,
  NEW_FUN_OPEN,
  CHARACTOR_STAR = 2001
};
}

// Short effects over pages, by their row in TableUIEffect: side by side, or one after the other in a queue.
//   UIEffectManager::PlayEffectImmediate(UIEffectResId::EffectId_HeroEquip, &slot->node);
// Without an anchor an effect plays in the middle of the screen, above all pages. `onPlay` gets its node.
class UIEffectManager : public Component {
 public:
  using Effect = std::shared_ptr<UIEffect>;

  struct UIEffectQueueManager {
    std::deque<Effect> uiEffectQueue;  // waiting
    Effect curEffect;
    std::vector<Effect> uiEffectList;  // have made way for the next, and still play
    bool enabled = true;               // else nothing new begins

    void Tick();
    void Clear();
  };

  static UIEffectManager& Instance();  // that of the first scene; without one it is made
  template <class T>
  static T& Beside() {  // the managers of particular effects share its node
    return Instance().node.GetOrAdd<T>();
  }

  static Effect PlayEffectImmediate(int resId, Node* anchor = nullptr, UIEffect::OnPlay onPlay = {});
  // The next one waits for `duration` seconds; if that is not above 0, for as long as the effect lasts.
  static Effect PlayEffectQueue(int resId, Node* anchor = nullptr, UIEffect::OnPlay onPlay = {},
                                int queueId = UIEffectQueueId::NORMAL, float duration = -1);
  static void ClearUIEffectByResId(int resId, const Node* anchor);  // not those of queues
  static void Clear();

  static void EnableUIEffectQueue(int queueId) { GetEffectQueueManager(queueId).enabled = true; }
  static void DisableUIEffectQueue(int queueId) { GetEffectQueueManager(queueId).enabled = false; }
  static UIEffectQueueManager& GetEffectQueueManager(int queueId);

 private:
  void OnCreate() override { instance = this; }
  void OnFrame() override;
  static Effect MakeEffect(int resId, Node* anchor, UIEffect::OnPlay onPlay, float duration);

  static inline Handle<UIEffectManager> instance;
  std::vector<std::pair<int, std::shared_ptr<UIEffectQueueManager>>> uiEffectQueueDict;  // the oldest first
  std::vector<Effect> uiEffectList;
};
