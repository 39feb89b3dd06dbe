/*
 * Lets a point on the ground send the player elsewhere. Each update compares the host player's
 * position with a circle around the point, and a crossing from outside to inside may start a
 * passage. The passage checks level and tasks, then runs a routine that can ask for consent and
 * play a plot before one request goes to the server. Two flags hold back repeats: one while the
 * routine runs, the other from the request until the player is found outside the circle.
 */
#include "scene/objects/GameTpManager.h"

#include "common/Controls.h"
#include "data/player/PlayerData.h"
#include "features/tasks/TaskData.h"
#include "features/team/TeamTools.h"
#include "network/Talk.h"
#include "protocol/scene.h"
#include "queries/TableSceneTransformTableBlo.h"
#include "scene/auto_path/AutoPathManager.h"
#include "scene/objects/ActorRoot.h"
#include "story/PlotManager.h"
#include "tables/ItemStrings.h"
#include "ui/boxes/Confirm.h"

void TransferPoint::Init(const TransferPointParam& param) {
  GameObj::Init(param);
  transferId = param.transferId;
  row = TableSceneTransformTableBlo::GetPointDataById(transferId);
  // Without a row Contains stays false, so nobody can step on the point.
  if (!row) return;
  ObjName = row->name;
  ShowOnMap = row->showOnMap;
  SetLook(ModelLook::OfScriptable(ModelId = row->modelId));
  SetEffect(row->sceneEffectId);
}

bool TransferPoint::Contains(const GameObj& object) const {
  return row && GroundDistanceTo(object.Position()) <= static_cast<float>(row->transformRadius);
}

void TransferPoint::Update(float seconds) {
  CharacterObj::Update(seconds);
  const GameObj* host = GameObjManager::GetHostPlayer();
  if (!host) return;
  const bool isInside = Contains(*host);
  // No earlier reading counts as inside. The readings inside, outside, inside therefore trigger
  // only at the third.
  const bool wasInside = std::exchange(wasHostInside, isInside).value_or(true);
  if (!isInside) isBusy = false;  // a refusal is no reply
  // The reading is stored even when the jump state blocks the step, so a host who enters during
  // the jump and stays does not set the point off once it ends.
  if (isInside && !wasInside && !host->InState(MoveState_TransferJumpMove)) OnSteppedOn();
}

bool TransferPoint::IsGoalOf(const AutoPathTarget* target) const {
  const auto* point = dynamic_cast<const AutoPathTarget_TransferPoint*>(target);
  return point && point->transferId == transferId;
}

// A trip only crosses the points that it does not need, and itself uses those that lead into another scene.
void TransferPoint::OnSteppedOn() {
  const auto& trip = AutoPathManager::Instance().CurrentTrip();
  const bool isOnTheWay = IsGoalOf(trip.subTarget.get()) && row->targetSceneId == row->sceneId;
  // `row` is set by now, as Update comes here only after Contains has said yes.
  if (!trip.target || IsGoalOf(trip.target.get()) || isOnTheWay) OnPlayerEnter();
}

std::string TransferPoint::Obstacle() const {
  if (Me().level < row->requiredPlayerLevel) return T("Transfer_NeedsLevel", row->requiredPlayerLevel);
  // The server knows of those that the player has not even seen.
  for (const int taskId : CommonMethod::DictConfigValueToArrayInt(row->requiredFinishedTaskIds)) {
    const auto* task = TaskData::Instance().GetTask(taskId);
    if (task && task->taskState != TaskState::TASK_FINISHED) return T("Transfer_NeedsTask", task->TaskName());
  }
  return {};
}

void TransferPoint::OnPlayerEnter() {
  if (!row || isBusy || isPassing || TeamTools::PlayerIsFollowing()) return;
  auto& trips = AutoPathManager::Instance();
  // Read before the path may be cleared below, as both values describe the path in progress.
  const auto style = trips.CurrentAutoPathRule().transferPointUsageStyle;
  const bool skipsPrompt = trips.IsPlayerAutoPathingToTarget() && style == TransferPointUsageStyle::ForceNoPrompt;
  if (IsGoalOf(trips.CurrentAutoPathTarget().get())) trips.ClearPlayerAutoPath();
  if (const std::string obstacle = Obstacle(); !obstacle.empty()) {
    if (trips.IsPlayerAutoPathingToTarget()) trips.SetPlayerAutoPathTargetFailed();
    return Tip(obstacle);
  }
  Root().Get<ActorRoot>()->Run(Pass(!skipsPrompt && !row->messageboxContent.empty()));
}

Routine TransferPoint::Pass(bool asksFirst) {
  isPassing = true;
  bool goes = true;
  if (asksFirst) {
    CommonMethod::ResetJoystick();
    goes = co_await Confirm(MessageBox{.title = std::string(row->messageboxTitle),
                                       .content = std::string(row->messageboxContent),
                                       .boxType = BoxType::TwoButtom});
  }
  auto& plots = PlotManager::Instance();
  // Only a once-only plot is skipped for having been seen; others play at each passage.
  const bool wasSeen = PlotManager::IsOnlyOncePlot(row->plotId) && PlotManager::IsPlotInHistory(row->plotId);
  if (goes && row->plotId > 0 && !wasSeen &&
      plots.PlayPlotSequences({.plotSeqId = row->plotId, .cancelOutEffect = true})) {
    co_await Until([&plots] { return !plots.IsPlayingOrPendingPlotSequences(); });
  }
  // Lowered only after prompt and plot, so OnPlayerEnter turns away a second entry meanwhile; from
  // Use on, `isBusy` takes over.
  isPassing = false;
  if (goes) {
    Use();
  } else {
    AutoPathManager::Instance().ClearPlayerAutoPathTarget();
  }
}

void TransferPoint::Use() {
  // The exchange returns the old flag: the first call sends, and later ones find it raised.
  if (!std::exchange(isBusy, true)) Tell(msg::CSTransferPoint{.guid = GUID});
}
