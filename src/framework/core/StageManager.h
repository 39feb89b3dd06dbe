/*
 * Keeps the stages by type and moves between them over as many frames as their checks need.
 * ChangeStage notes the target, tells both sides and tries at once; while the target waits, each
 * UpdateStageManager tries again. The switch itself runs the old stage's OnLeave, ends its scope
 * and then calls OnEnter on the new one. Stages may call back into the manager during all this, so
 * TryToSwitch looks at the shared pointers again after such calls.
 */
#pragma once
#include "base/Format.h"
#include "base/Log.h"
#include "base/OrderedMap.h"
#include "framework/core/LoginMask.h"
#include "framework/core/StageBase.h"

// Moves between stages: the old one and the new one are told, then asked in every frame until both agree.
template <class T>
class StageManager {
 public:
  using Stage = StageBase<T>;

  StageManager() = default;
  StageManager(const StageManager&) = delete;
  virtual ~StageManager() = default;

  virtual void InitStageManager() { Forget(); }

  template <class S, class... A>
  void AddStage(T stageType, A&&... arguments) {
    AddStage(stageType, std::make_unique<S>(std::forward<A>(arguments)...));
  }
  void AddStage(T stageType, std::unique_ptr<Stage> stage) {
    if (!stage) return;
    if (stageDic.Has(stageType)) {
      Log::Error("同样的stageType不能被重复添加，stageType: {}", text::Of(stageType));
      return;
    }
    stage->SetType(stageType);
    stage->SetManager(this);
    stage->OnInit();
    // Read back because OnInit may have set another type, which then becomes the key.
    const T type = stage->Type();
    stageDic.Set(type, std::move(stage));
  }

  Stage* GetStage(T stageType) const {
    auto found = stageDic.Find(stageType);
    return found ? found->get() : nullptr;
  }
  Stage* PreviousStage() const { return previousStage; }
  Stage* CurrentStage() const { return currentStage; }
  Stage* ChangingToStage() const { return changingToStage; }

  // Refused while another switch is under way, also from inside the calls of that switch.
  void ChangeStage(T stageType) {
    if (changingToStage) {
      Log::Error("当前正在切换Stage状态中，请勿连续切换");
      return;
    }
    changingToStage = GetStage(stageType);
    if (currentStage) currentStage->OnPreLeave();
    if (changingToStage) changingToStage->OnPreEnter();
    TryToSwitch();
  }

  void UpdateStageManager() {
    // The current stage goes on updating while a switch waits. A stage entered by the call below
    // gets its first OnUpdate in the next round.
    if (currentStage) currentStage->OnUpdate();
    TryToSwitch();
  }
  void LateUpdateStageManager() {
    if (currentStage) currentStage->OnLateUpdate();
  }
  void FixedUpdateStageManager() {
    if (currentStage) currentStage->OnFixedUpdate();
  }

  // The stages stay registered.
  void DestroyStageManager() {
    if (currentStage) Leave(*currentStage);
    for (auto& [type, stage] : stageDic) stage->OnDestroy();
    // Also drops a pending switch, which is how a TryToSwitch further up the call stack notices
    // the teardown.
    Forget();
    previousStage = nullptr;
  }

  void ShowLoginMask() { ::ShowLoginMask(); }
  void HideLoginMask() { ::HideLoginMask(); }

 private:
  OrderedMap<T, std::unique_ptr<Stage>> stageDic;
  Stage* previousStage = nullptr;
  Stage* currentStage = nullptr;
  Stage* changingToStage = nullptr;
  bool switching = false;  // stays set where a stage failed to enter, which must not be tried again every frame

  void TryToSwitch() {
    if (!changingToStage || switching) return;
    if (currentStage && !currentStage->CheckCanLeave()) return;
    // The target is tested again because CheckCanLeave may have torn the manager down.
    if (!changingToStage || !changingToStage->CheckCanEnter()) return;
    // A copy of its own, since the calls below may reset the member.
    Stage* const target = changingToStage;
    switching = true;
    // Both pointers move before anyone is told: going from A to B, A's OnLeave already sees B as
    // the current stage and A as the previous one.
    previousStage = std::exchange(currentStage, target);
    if (previousStage) Leave(*previousStage);
    if (currentStage != target) return;  // torn down meanwhile
    target->OnEnter();
    // OnEnter may have torn the manager down. Forget has then reset the flags, and they may by now
    // belong to a newer switch.
    if (changingToStage != target) return;
    changingToStage = nullptr;
    switching = false;
  }

  void Leave(Stage& stage) {
    stage.OnLeave();
    stage.Lasting().End();
  }

  // Leaves previousStage alone; DestroyStageManager clears that one itself.
  void Forget() {
    currentStage = changingToStage = nullptr;
    switching = false;
  }
};
