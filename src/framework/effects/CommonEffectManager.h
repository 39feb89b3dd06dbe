#pragma once
#include "framework/core/Singleton_Enjin.h"
#include "framework/effects/CommonEffect.h"

// Shows effects by number, anchored to whatever they belong to:
//   CommonEffectManager::Instance().PlayEffectImmediate(CommonEffectResId::AC_Match_Success, &node);
class CommonEffectManager : public Singleton_Enjin<CommonEffectManager> {
 public:
  using Effect = std::shared_ptr<CommonEffect>;
  using Notice = CommonEffect::Notice;

  Effect PlayEffectImmediate(CommonEffectResId resId, Node* anchor, Notice onPlay = {}, Notice onComplete = {},
                             bool directParent = false);
  // After the effects that wait in the same queue. A looping one lets the next begin, and stays.
  Effect PlayEffectQueue(CommonEffectResId resId, Node* anchor, Notice onPlay = {}, Notice onComplete = {},
                         int queueId = 0, float duration = -1);
  void EnableCommonEffectQueue(int queueId) { queues[queueId].enabled = true; }
  void DisableCommonEffectQueue(int queueId) { queues[queueId].enabled = false; }

  void Clear();  // all at once, and without telling

  Node* SceneRoot() const;  // the anchor of effects that stand in the world
  Node* UIRoot() const;     // where effects without an anchor are
  void OnFrame() override;
  void OnDestroy() override { Clear(); }

 private:
  struct Queue {
    bool enabled = true;
    std::deque<Effect> waiting{};
    Effect current{};
  };
  std::map<int, Queue> queues;
  std::vector<Effect> playing;  // those that hold up nobody
};
extern template ClassInfo& ClassInfo::Of<CommonEffectManager>();
