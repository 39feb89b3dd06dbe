/*
 * Gives a unit its changing body: models are kept by id, one shows at a time, and a skill may swap
 * them midway. The Load methods come first and send the requests; OnLoadResoruceComplete then
 * spawns the models and puts on the default one. Playing a skill looks up its motion, wears the
 * model it needs and starts the animation there; a chain also queues transformations, which
 * OnFrame works off one after another. Playing loads nothing, so a model that was not requested
 * beforehand cannot be put on.
 */
#include "battle/units/actors/ActorCell.h"

#include "assets/load_events/AniCtrlLoadEvent.h"
#include "assets/load_events/LoadEventManager.h"
#include "base/Clock.h"
#include "base/Parse.h"
#include "base/Text.h"
#include "battle/presentation/MutiAnimatorBinder.h"
#include "battle/units/Battlefield.h"
#include "battle/units/BattleHeroFollower.h"
#include "queries/TableSailorModelBlo.h"
#include "render/models/SailorAnimation.h"

namespace {
constexpr float skillFadeSeconds = 0.15f;

struct SkillMotion {
  bool isChain;  // of transformations; else one animation of one model
  int id;
};

// The three fashion lists run in parallel, so an index counts only if all of them reach it. With
// FashionId {3, 7}, flags {0, 1} and infos {40, 9}, fashion 7 gives chain 9; fashion 5 is not
// found, i becomes 2, and the row's own motion is used.
SkillMotion MotionOf(const TableSailorSkillAnimation& row, int fashionId) {
  const size_t i = std::ranges::find(row.FashionId, fashionId) - row.FashionId.begin();
  const size_t known =
      std::min({row.FashionId.size(), row.Fashion_IsHaveTrans.size(), row.Fashion_AnimationInfo.size()});
  if (fashionId > 0 && i < known) return {row.Fashion_IsHaveTrans[i] > 0, row.Fashion_AnimationInfo[i]};
  return {row.IsHaveTrans > 0, row.AnimationInfo};
}
}

void ActorCell::Initialize(BattleHero& unit) { owner = unit; }

LoadEventManager& ActorCell::Loads() const { return Battlefield::Loads(); }

// An id without a row still becomes the default, but the timings stay those of the earlier model.
void ActorCell::SetDefaultModelId(int modelId) {
  defaultModelId = modelId;
  if (const auto* row = TableSailorModelBlo::GetTableSailorModel(modelId)) timings = row;
}

ModelCell* ActorCell::LoadModelCell(int modelId) {
  if (const auto known = allModelCells.find(modelId); known != allModelCells.end()) return known->second;
  const auto* row = TableSailorModelBlo::GetTableSailorModel(modelId);
  if (!row) return nullptr;
  auto& cell = AddCellTo(MakeNode(std::string(row->ModelRes), &node));
  allModelCells[modelId] = cell;
  cell.Init(*row);
  cell.Load();
  return &cell;
}

void ActorCell::LoadDefaultModelCell() {
  if (const auto* cell = LoadModelCell(defaultModelId))
    Loads().SendEvent<AniCtrlLoadEvent>(ModelCell::AssetPath(*cell->dictModel, "_c"));
}

void ActorCell::LoadSkillAnimation(int SAId, int fashionId) {
  const auto* row = TableSailorModelBlo::GetTableSailorSkillAnimation(SAId);
  if (!row) return;
  const auto [isChain, id] = MotionOf(*row, fashionId);
  if (!isChain) return LoadModelAnimation(id);
  // Both ends of a step are loaded, as the change between them happens later without any loading.
  for (const auto* step : TableSailorModelBlo::GetTableSailorModelTransTasks(id)) {
    LoadModelAnimation(step->FromMAId);
    LoadModelAnimation(step->ToMAId);
  }
}

void ActorCell::LoadModelAnimation(int MAId) {
  if (const auto* row = TableSailorModelBlo::GetTableSailorModelAnimation(MAId)) LoadModelCell(row->ModelId);
}

void ActorCell::OnLoadResoruceComplete() {
  for (const auto& [modelId, cell] : allModelCells) cell->OnLoadResourceComplete();
  Reset();
}

void ActorCell::Clear() {
  // The map is emptied first, and each cell gives its model back before its node is destroyed.
  for (const auto& [modelId, cell] : std::exchange(allModelCells, {})) {
    cell->Clear();
    Destroy(&cell->node);
  }
  curModelCell = nullptr;
  DropTransformations();
}

void ActorCell::Reset() {
  SwitchModel0(defaultModelId);
  DropTransformations();
}

void ActorCell::DropTransformations() {
  transTask.clear();
  curModelTransTask.reset();
}

void ActorCell::SwitchModel0(int modelId) {
  if (allModelCells.empty()) return;  // it has no row, or has been cleared
  // While no model is on, an unknown id falls back to the default; once one is on, an unknown id
  // leaves it on.
  if (!curModelCell && !allModelCells.contains(modelId)) {
    Log::Error("[ActorCell] SwitchModel ModelId {} Not Exist!", modelId);
    modelId = defaultModelId;
  }
  if (const auto wanted = allModelCells.find(modelId); wanted != allModelCells.end()) {
    for (const auto& [id, cell] : allModelCells) cell->node.SetActive(id == modelId);
    ModelCell* before = std::exchange(curModelCell, wanted->second);
    if (before && curModelCell != before && before->isSpecialCameraOn) {
      before->OnSpecialCameraOff();  // only the current one hears of the shot's end
      curModelCell->OnSpecialCameraOn();
    }
  }
  if (!curModelCell) return;
  // A scale transformation stretches this node, so each switch undoes the size it left, even a
  // switch to the same model.
  curModelCell->node.SetLocalScale(Vec3::one);
  // SwitchModel may have set the timings for an id that has no cell; this ties them again to the
  // model that shows.
  timings = curModelCell->dictModel;
}

void ActorCell::SwitchModel(int modelId) {
  const Handle<ModelCell> before = curModelCell;
  SetDefaultModelId(modelId);
  SwitchModel0(modelId);
  // The animator comes with the model, so the binder and the followers bound to it are renewed
  // only after a real change. From here on an owner is required.
  if (curModelCell == before) return;
  BindAnimator();
  for (BattleHeroFollower* follower : owner->curFollowers) {
    if (follower && follower->IsBindInModel()) follower->ResetFollowerModelTrans();
  }
}

void ActorCell::BindAnimator() { owner->node.GetOrAdd<MutiAnimatorBinder>().Init(owner->GetAnimator()); }

// isCrossFade matters only to a chain; a single animation is always faded in. Without an owner the
// fashion is 0, which selects the row's own motion.
void ActorCell::PlaySkillAnimation(int SAId, bool isCrossFade) {
  const auto* row = TableSailorModelBlo::GetTableSailorSkillAnimation(SAId);
  if (!row) return Log::Error("[SailorSkillAnimation] SAId not exist!!! SAID:{}", SAId);
  const auto [isChain, id] = MotionOf(*row, owner ? owner->fashionId : 0);
  if (isChain) return PlayChain(id, isCrossFade);
  const auto* motion = TableSailorModelBlo::GetTableSailorModelAnimation(id);
  if (auto* animation = motion ? Wear(motion->ModelId) : nullptr)
    animation->CrossFadeInFixedTime(motion->AniName, skillFadeSeconds);
}

SailorAnimation* ActorCell::Wear(int modelId) {
  SwitchModel0(modelId);
  if (owner) return owner->GetAnimationCtrl();
  return curModelCell ? curModelCell->GetAnimationCtrl() : nullptr;
}

void ActorCell::PlayChain(int chainId, bool isCrossFade) {
  const auto tasks = SailorActorModelTrans::GetTransTasks(chainId);
  transTask.insert(transTask.end(), tasks.begin(), tasks.end());
  curModelTransTask.reset();
  auto* animation = tasks.empty() ? nullptr : Wear(tasks[0].fromModelId);
  if (!animation) return;
  const std::string& first = tasks[0].fromAniName;
  if (isCrossFade) {
    animation->CrossFade(first, 0, skillFadeSeconds);
  } else {
    animation->Play(first, 0);
  }
}

void ActorCell::OnFrame() {
  if (!curModelTransTask) {
    if (transTask.empty()) return;
    curModelTransTask = Transformation{std::move(transTask.front())};
    transTask.pop_front();
  }
  if (!Advance(*curModelTransTask)) return;
  // The task is taken out before its last animation plays, so the next frame can start the
  // following one.
  const auto task = std::exchange(curModelTransTask, {})->task;
  if (auto* animation = Wear(task.toModelId)) animation->Play(task.conactAniName, 0);
}

// Waits first, then scales if the type asks for it. With transTimer 0.5, transDuration 0.2 and
// arguments "1,1.5", nothing shows for 0.5 seconds; 0.1 seconds into the ramp the scale is 1.25,
// and at 0.2 the task is complete. Other types are complete once the wait ends, and a duration of
// zero skips the division.
bool ActorCell::Advance(Transformation& running) {
  const SailorActorModelTrans& task = running.task;
  const float delta = TheClock().delta;
  if (running.ramped) {
    const float part = task.transDuration > 0 ? (*running.ramped += delta) / task.transDuration : 1;
    if (curModelCell) curModelCell->node.SetLocalScale(Vec3::one * Lerp(running.scaleFrom, running.scaleTo, part));
    return part >= 1;
  }
  if ((running.waited += delta) < task.transTimer) return false;
  if (task.transType != ModelTransProcessType::Scale) return true;
  running.ramped = 0;
  // With fewer than two arguments the scale stays at 1, yet the ramp still takes its time.
  if (const auto scales = text::Split(task.transProcessArgs, ","); scales.size() >= 2)
    running.scaleFrom = text::ParseOr(scales[0], 1.f), running.scaleTo = text::ParseOr(scales[1], 1.f);
  return false;
}

const TableSailorModel& ActorCell::Row() const {
  static const TableSailorModel none;
  return timings ? *timings : none;
}

int ActorCell::DeadShowType() const { return Row().DeathShowType; }
std::string_view ActorCell::DeadShowArgs() const { return Row().DeathShowArgs; }
float ActorCell::DeadDuration() const { return Row().DeathDuration; }
float ActorCell::Height() const { return Row().Height * Row().ModelScale; }
float ActorCell::Radius() const { return Row().Radius; }
float ActorCell::NormalStandHeight() const { return Row().StandHeight; }
