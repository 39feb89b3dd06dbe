#pragma once
#include "engine/nodes/Component.h"
#include "ui/effects/UIEffectResId.h"

class UIEffectResManager;

enum class UIEffectStatus { None, Loading, Playing, End, Error };

// One playing of a row of TableUIEffect, from the request to its end. Keep it to end a looping one: `effect->Clear()`.
class UIEffect : public std::enable_shared_from_this<UIEffect> {
 public:
  using OnPlay = Callback<void(Node& effect)>;

  // It holds its place in a queue for `forceDuration` seconds; if that is not above 0, for as long as it lasts.
  UIEffect(UIEffectResManager& resources, int resId, Node& anchor, OnPlay onPlay, float forceDuration = -1);

  void Tick();
  void Clear();

  int GetResId() const { return resId; }
  const std::string& GetAnchorTransPath() const { return anchorTransPath; }
  bool IsAnchoredAt(const Node& node) const { return Anchor() == &node; }
  UIEffectStatus GetUIEffectStatus() const { return status; }
  bool IsComplete() const { return isComplete; }  // the next of its queue may begin
  bool IsOver() const { return status == UIEffectStatus::End || status == UIEffectStatus::Error; }
  Node* ResObj() const { return resObj; }  // while it plays

  // Nothing, for an effect without a row.
  static float GetUIEffectDuration(int resId);
  static std::string GetUIEffectAudioName(int resId);
  static Vec3 GetUIEffectOffset(int resId);
  static bool GetIsLoop(int resId);

 private:
  void AwaitResource();
  void PlayUIEffect(Node& effectObj);
  void PassTime();
  void Finish(UIEffectStatus how);
  Node* Anchor() const;

  Handle<UIEffectResManager> resources;
  int resId;
  Handle<Node> anchor;
  std::string anchorTransPath;
  OnPlay onPlay;
  float duration, forceDuration;
  bool isLoop;

  UIEffectStatus status = UIEffectStatus::None;
  bool isComplete = false;
  float _passTime = 0;
  Handle<Node> resObj;
};

// On what an effect shows: ends the effect when that goes early, as with its page.
class UIEffectComponent : public Component {
 public:
  void Init(std::weak_ptr<UIEffect> effect) { uiEffect = std::move(effect); }
  void OnDestroy() override;

 private:
  std::weak_ptr<UIEffect> uiEffect;
};
