#include "ui/effects/UIEffect.h"

#include "base/Clock.h"
#include "base/Log.h"
#include "framework/effects/LieOver.h"
#include "queries/TableUIEffectBlo.h"
#include "ui/effects/UIEffectResManager.h"
#include "ui/UIAudioManager.h"

static const TableUIEffect& RowOf(int resId) {
  static const TableUIEffect none{};
  const auto* row = TableUIEffectBlo::GetTableUIEffect(resId);
  return row ? *row : none;
}

float UIEffect::GetUIEffectDuration(int resId) { return static_cast<float>(RowOf(resId).duration); }
std::string UIEffect::GetUIEffectAudioName(int resId) { return std::string(RowOf(resId).audio); }
bool UIEffect::GetIsLoop(int resId) { return RowOf(resId).isLoop > 0; }
Vec3 UIEffect::GetUIEffectOffset(int resId) {
  const auto& row = RowOf(resId);
  return {static_cast<float>(row.posX), static_cast<float>(row.posY), 0};
}

UIEffect::UIEffect(UIEffectResManager& resources, int resId, Node& anchor, OnPlay onPlay, float forceDuration)
    : resources(resources),
      resId(resId),
      anchor(anchor),
      anchorTransPath(anchor.Path()),
      onPlay(std::move(onPlay)),
      duration(GetUIEffectDuration(resId)),
      forceDuration(forceDuration > 0 ? forceDuration : duration),
      isLoop(GetIsLoop(resId)) {}

void UIEffect::Tick() {
  switch (status) {
    case UIEffectStatus::None: status = UIEffectStatus::Loading; return resources->LoadUIEffectRes(resId);
    case UIEffectStatus::Loading: return AwaitResource();
    case UIEffectStatus::Playing: return PassTime();
    case UIEffectStatus::End:
    case UIEffectStatus::Error: return;
  }
}

void UIEffect::AwaitResource() {
  const auto load = resources->GetUIEffectResLoadStatus(resId);
  if (load == UIEffectResLoadStatus::Loading) return;
  if (load == UIEffectResLoadStatus::None) {  // all resources were let go meanwhile
    status = UIEffectStatus::None;
    return;
  }
  Node* effectObj = resources->GetUIEffectRes(resId);
  if (!effectObj) return Finish(UIEffectStatus::Error);
  effectObj->GetOrAdd<UIEffectComponent>().Init(weak_from_this());
  status = UIEffectStatus::Playing;
  PlayUIEffect(*effectObj);
}

void UIEffect::PlayUIEffect(Node& effectObj) {
  resObj = effectObj;
  effectObj.SetParent(Anchor(), Keep::Local);
  LieOver(effectObj);
  effectObj.SetLocalPosition(GetUIEffectOffset(resId));
  effectObj.SetLocalScale(Vec3::one);
  effectObj.SetLocalRotation({});
  if (const auto sound = GetUIEffectAudioName(resId); !sound.empty()) UIAudioManager::Instance().PlayUIAudio(sound, 1);
  if (anchor) Guarded("UI effect", [&] { onPlay(effectObj); });  // else whoever asked for it has gone too
}

// The cells of a list share one path, so the path only serves where the node itself is gone and was made anew.
Node* UIEffect::Anchor() const { return anchor ? anchor.Get() : Find(anchorTransPath); }

void UIEffect::PassTime() {
  _passTime += TheClock().delta;
  if (_passTime >= forceDuration) isComplete = true;
  if (!isLoop && _passTime >= duration) Finish(UIEffectStatus::End);
}

void UIEffect::Clear() {
  if (!IsOver()) Finish(UIEffectStatus::End);
}

void UIEffect::Finish(UIEffectStatus how) {
  const bool holdsResource = std::exchange(status, how) != UIEffectStatus::None;
  isComplete = true;
  Destroy(std::exchange(resObj, {}).Get());
  if (holdsResource && resources) resources->UnloadUIEffectRes(resId);
}

void UIEffectComponent::OnDestroy() {
  if (const auto effect = uiEffect.lock()) effect->Clear();
}
