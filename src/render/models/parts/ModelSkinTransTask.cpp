/*
 * Counts time in Tick, switches two lists of skins through ModelSkinRenderCtrl once the delay is
 * over, and switches them back by passing the lists in reverse. Start clears the progress, so the
 * same task can run again. The factories differ in where the times come from: the caller's
 * arguments, or a table row with its animation.
 */
#include "render/models/parts/ModelSkinTransTask.h"

#include "base/Clock.h"
#include "queries/TableSailorModelBlo.h"
#include "render/models/AniName.h"
#include "render/models/SailorAnimation.h"

static ModelSkinTransTask::Names SkinNamed(int skinId) {
  const auto* skin = TableSailorModelBlo::GetTableSailorModelSkin(skinId);
  // With no row or no name the list stays empty, and that side of the switch touches nothing.
  if (!skin || skin->MSName.empty()) return {};
  return {std::string(skin->MSName)};
}

ModelSkinTransTask::ModelSkinTransTask(ModelSkinRenderCtrl& ctrl, Names onRenders, Names offRenders, float startTime,
                                       float duration, bool isReset)
    : renderCtrl(ctrl),
      onRenders(std::move(onRenders)),
      offRenders(std::move(offRenders)),
      startTime(startTime),
      duration(duration),
      isReset(isReset) {}

std::shared_ptr<ModelSkinTransTask> ModelSkinTransTask::CreateModelSkinTransTask(ModelSkinRenderCtrl& ctrl,
                                                                                 Names onRenders, Names offRenders,
                                                                                 float startTime, float duration) {
  return std::make_shared<ModelSkinTransTask>(ctrl, std::move(onRenders), std::move(offRenders), startTime, duration,
                                              true);
}

// Without times of its own a switch lasts as long as its animation, and one of a looping animation is kept.
std::shared_ptr<ModelSkinTransTask> ModelSkinTransTask::CreateModelSkinTransTask(
    ModelSkinRenderCtrl& ctrl, const TableSailorModelSkinTrans& dictData) {
  auto task = CreateModelSkinTransTask(ctrl, SkinNamed(dictData.ToMSId), SkinNamed(dictData.FromMSId), 0, 0);
  const auto* row = TableSailorModelBlo::GetTableSailorModelAnimation(dictData.MAId);
  const auto* animation = ctrl.modelRenderKit.node.Get<SailorAnimation>();
  if (dictData.IsTransSpecifyTime >= 1) {
    task->startTime = static_cast<float>(dictData.TransStartTime);
    task->duration = static_cast<float>(dictData.TransDuration);
  } else if (row && animation) {
    task->duration = animation->GetAniLength(row->AniName);
    // When this is false the task still completes after one length, but the new skins stay on.
    task->isReset = !AniName::IsAnimLoop(row->AniName) && row->IsLoop <= 0;
  }
  return task;
}

void ModelSkinTransTask::Start() {
  isTransed = isCompleted = false;
  passTime = 0;
}

void ModelSkinTransTask::Tick() {
  if (isCompleted || !renderCtrl) return;
  passTime += TheClock().delta;
  if (passTime < startTime) return;
  if (!std::exchange(isTransed, true)) renderCtrl->ChangeRender(onRenders, offRenders);
  // With a start of 0.5 and a duration of 2, the skins switch at 0.5 and return at 2.5. A negative
  // duration never gets past here and waits for End.
  if (duration < 0 || passTime < startTime + duration) return;
  // End comes first, as it does nothing once isCompleted is set.
  if (isReset) End();
  isCompleted = true;
}

void ModelSkinTransTask::End() {
  // A task stopped during its delay has switched nothing, so nothing is switched back.
  if (!std::exchange(isCompleted, true) && isTransed && renderCtrl) renderCtrl->ChangeRender(offRenders, onRenders);
}
