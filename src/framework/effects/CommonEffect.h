#pragma once
#include "base/Callback.h"
#include "engine/nodes/Node.h"
#include "framework/effects/CommonEffectResId.h"

enum class CommonEffectStatus { None, Loading, Playing, End, Error };

// One effect being shown, as its row of TableCommonEffect says. It ends by itself, unless it loops, and with its
// anchor.
class CommonEffect : public Object {
 public:
  using Notice = Callback<void(Node* effect)>;

  CommonEffect(CommonEffectResId resId, Node* anchor, Notice onPlay, Notice onComplete, bool directParent);

  CommonEffectResId GetResId() const { return resId; }
  CommonEffectStatus GetCommonEffectStatus() const { return status; }
  bool IsOver() const { return status == CommonEffectStatus::End || status == CommonEffectStatus::Error; }
  bool IsComplete() const { return isComplete; }  // no longer holds up its queue, though it may go on
  Node* GetResObj() const { return object; }
  Node* GetEffectHolder() const { return holder; }
  void SetDuration(float seconds) { duration = seconds; }

  void Clear();  // at once, and without telling
  void Tick();

 private:
  const CommonEffectResId resId;
  CommonEffectStatus status = CommonEffectStatus::None;
  const Notice onPlay, onComplete;
  const bool directParent;
  bool isLoop = false, isComplete = false, holdsResource = false;
  float duration = 0, elapsedTime = 0;
  Vec3 offset;
  std::string audio;
  const Handle<Node> anchor;
  Handle<Node> holder, object;

  void Load();
  void Play();
  void End(CommonEffectStatus how);
};
