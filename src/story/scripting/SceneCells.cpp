/*
 * Carries out story commands that move, turn, show or animate units and nodes, steer cameras and
 * play effects. CreateSceneCell chooses the cell by the command's record type. Commands that take
 * time are classes which start in Begin and run in Go until they call Finish; the others are
 * functions behind ActsOnce and run once their cell is already finished. Units and nodes are found
 * by name or path when they are needed, and most commands quietly do nothing if theirs is missing.
 */
#include "assets/AssetManager.h"
#include "base/Clock.h"
#include "base/Parse.h"
#include "common/Walks.h"
#include "framework/effects/CommonEffectManager.h"
#include "framework/events/EventManager.h"
#include "render/cameras/CameraController.h"
#include "render/cameras/CameraTools.h"
#include "scene/cameras/MainRaidCameraController.h"
#include "scene/Events.h"
#include "scene/level/GameSceneStaticObjManager.h"
#include "scene/level/MainSceneDataManager.h"
#include "scene/level/SceneObj.h"
#include "scene/level/SceneObjFactory.h"
#include "scene/navigation/RectShape.h"
#include "scene/objects/GameNpcManager.h"
#include "scene/objects/GamePlayerManager.h"
#include "scene/objects/Monster.h"
#include "scene/views/SceneEffectManager.h"
#include "story/cutscene/CutsceneUtils.h"
#include "story/scripting/CellOf.h"
#include "story/scripting/SceneEvtFactory.h"

// The commands that act on units, cameras and things.
namespace {
// Null if there is no such unit, and also if it is of another kind than the one asked for.
template <class Kind = GameObj>
Kind* Unit(const std::string& name) {
  return dynamic_cast<Kind*>(StoryHelper::FindUnitByGameObjName(name));
}

// Leaves out the height, so a unit does not tilt towards something above or below it: (3, 5, 4)
// becomes (3, 0, 4).
void Face(GameObj& unit, const Vec3& way) { unit.SetDirection({way.x, 0, way.z}); }

// Lets a monster stand in another way for a time, or die.
class ActionCell : public CellOf<ActionCommandData> {
 public:
  using CellOf::CellOf;

 private:
  void Begin() override {
    auto* monster = Unit<Monster>(data.unitName);
    if (!monster) return Finish();
    monster->ChangeIdleStateAnimator(data.actionId);
    constexpr float stillness = 1;
    // Dying takes as long as its animation and one second more, so 2.5 seconds become 3.5. The
    // finishTime of the command is not used then.
    left = Dies() ? monster->GetAnimatonTime("death") + stillness : data.finishTime;
  }
  void Go(float seconds) override {
    if ((left -= seconds) > 0) return;
    Finish();
    // Looked up again, as the monster may have gone while the animation played.
    auto* monster = Dies() ? Unit<Monster>(data.unitName) : nullptr;
    if (!monster) return;
    monster->ChangeIdleStateAnimator("death01");
    // The default animation is changed as well, so that going back to it does not make the dead
    // monster stand.
    if (monster->M_AI_Data) monster->M_AI_Data->defultAni = "death01";
  }
  bool Dies() const { return data.actionId == "death"; }

  float left = 0;
};

// Plays an animation on a character, or puts it in the animator posture if the action is "show".
// It ends with its time, or at once without the character.
class AnimatorStateCell : public CellOf<AnimatorStateData> {
 public:
  using CellOf::CellOf;

 private:
  void Begin() override {
    left = data.finishTime;
    hasActed = false;
    // Acts within Begin and not only at the next Go; 0 seconds take nothing off the time.
    Go(0);
  }
  void Go(float seconds) override {
    auto* actor = Unit<CharacterObj>(data.unitName);
    // The time also runs while the model is missing. When it is up, the lines below still act a
    // last time if nothing has taken effect yet.
    if (!actor || (left -= seconds) < 0) Finish();
    if (!actor || hasActed) return;
    hasActed = actor->Model();  // one whose model is still to come is told again
    if (data.actionId == "show") {
      actor->AddState(PostureState_Animator);
    } else {
      actor->PlayAnimation(data.actionId);
    }
  }

  float left = 0;
  bool hasActed = false;
};

// Sends a unit to a place, where it looks the way that the place does.
class AutoPathCell : public CellOf<SetUnitAutoMoveData> {
 public:
  using CellOf::CellOf;

 private:
  void Begin() override {
    walker = Unit(data.unitName);
    goal = StoryHelper::FindSceneObject(data.pathNodeName);
    if (!walker || !goal) return Finish();
    usualSpeed = walker->MoveSpeed;
    // A speed of 0 or less leaves the unit's own.
    if (data.moveSpeed > 0) walker->MoveSpeed = data.moveSpeed;
    walker->isNeedSpecialRun = data.anim;
    const auto way = std::make_shared<AutoPathStateData>();
    way->Destination = TInt3(goal->Position());
    way->isWalk = !data.isRun;
    // Arriving turns the unit the way the goal looks. If the walk stops for another reason, Go
    // ends the cell without the turn.
    way->ArrivalCallback = {this, &AutoPathCell::Arrive};
    walker->AddState(MoveState_AutoPath, way);
  }
  void Arrive() {
    if (walker && goal) Face(*walker, goal->Forward());
    End();
  }
  void Go(float) override {
    if (!walker || !walker->InState(MoveState_AutoPath)) End();  // there is no way, or something else came up
  }
  void Release() override {
    End();
    CellOf::Release();
  }
  void End() {
    if (walker) walker->MoveSpeed = usualSpeed;
    // Arrive, Go and Release all come through here. Without the walker, a second call leaves alone
    // the speed that something else may have set by then.
    walker = nullptr;
    Finish();
  }

  Handle<GameObj> walker;
  Handle<Node> goal;
  float usualSpeed = 0;
};

// Turns a unit towards the player or towards another one, or lets it spin.
class OrientationCell : public CellOf<SetOrientationCommandData> {
 public:
  using CellOf::CellOf;

 private:
  void Begin() override {
    hasTurned = false;
    // Tries at once. If the unit is not there yet, Go tries again on each call, unless the command
    // is to look at the player.
    Go(0);
  }
  void Go(float seconds) override {
    if (hasTurned) {
      if ((left -= seconds) <= 0) Finish();
      return;
    }
    if (data.lookAtMainRole) Finish();  // it does not wait for a unit
    GameObj* unit = Unit(data.unitName);
    if (!unit) return;
    auto* spinning = dynamic_cast<CharacterObj*>(unit);
    // Only static objects and monsters spin. For others the flag is passed over, and they are
    // turned to their target or the player.
    if (data.useRoate && (dynamic_cast<SceneStaticObj*>(unit) || dynamic_cast<Monster*>(unit))) {
      spinning->SwitchRotaState(true, {data.x, data.y, data.z});
      return Finish();
    }
    if (data.lookAtMainRole) {
      FacePlayer(*unit);
    } else {
      FaceTarget(*unit);
    }
  }
  void FacePlayer(GameObj& unit) {
    Player* player = GamePlayerManager::Instance().PlayerObj;
    if (!player) return;
    const Vec3 way = player->Position() - unit.Position();
    Face(unit, way);
    // The player gets the opposite way: if the unit looks along (3, 0, 4), the player looks along
    // (-3, 0, -4).
    if (data.playerRotateToo) Face(*player, way * -1);
  }
  void FaceTarget(GameObj& unit) {
    // Set before the target is looked up, so a missing one is logged once and the cell still runs
    // out its time.
    hasTurned = true;
    // The orientation serves as a waiting time here: a value of 2 keeps the cell for 2 seconds
    // after the turn.
    left = data.orientation;
    const GameObj* target = Unit(data.targetNpc);
    if (!target) return Log::Error("面向目标：{},未找到！", data.targetNpc);
    Face(unit, target->Position() - unit.Position());
  }

  bool hasTurned = false;
  float left = 0;
};

// Flies the camera of run maps to a point, and holds it there.
class CameraCell : public CellOf<ChangeToFixCameraCommandData> {
 public:
  using CellOf::CellOf;

 private:
  void Begin() override {
    using enum CameraTools::CameraType;
    auto& cameras = CameraTools::Instance();
    // Counts from the start of the flight, so a flyTime of 1 and a duration of 3 leave 2 seconds
    // at the point.
    left = data.duration;
    // A command without a camera id switches to the scene camera and ends at once. An unknown id
    // ends it too, but changes no camera.
    if (data.cameraId.empty()) cameras.SwitchSceneCamera(true, false);
    Node* point = data.cameraId.empty() ? nullptr : StoryHelper::FindSceneObject(data.cameraId);
    if (!point) return Finish();
    if (cameras.CurrentCameraType() != MainRaidCamera) cameras.SwitchMainRaidCamera();
    auto* camera = MainRaidCameraController::Instance();
    if (camera) camera->MoveAnd2FixedCamera(data.flyTime, *point, {}, EaseMethod::EaseInOut);
  }
  void Go(float seconds) override {
    if ((left -= seconds) < 0) Finish();
  }

  float left = 0;
};

// Plays an effect on a unit. With useDelateDuration the cell waits for durationTime and then
// destroys the effect; otherwise it finishes at once and leaves the effect to itself.
class PlayEffectCell : public CellOf<SetEffectCommandData> {
 public:
  using CellOf::CellOf;

 private:
  void Begin() override {
    GameObj* unit = Unit(data.unitName);
    effect = unit ? SceneEffectManager::Instance().PlayEffect(data.effectId, *unit) : 0;
    left = data.durationTime;
    if (!data.useDelateDuration || !unit) Finish();
  }
  void Go(float seconds) override {
    if ((left -= seconds) >= 0) return;
    SceneEffectManager::Instance().DestroyEffect(effect);
    Finish();
  }
  void Reset() override {
    CellOf::Reset();
    // Must come after the base's Reset, so that the 0 is what remains.
    timeLeft = 0;  // it waits only before the first run of its story
  }

  int64_t effect = 0;
  float left = 0;
};

// Turns a node to the given local angles in a quarter of a second, starting from those it has when
// the cell begins.
class RotateSceneObjCell : public CellOf<SetRotateSceneObjData> {
 public:
  using CellOf::CellOf;

 private:
  void Begin() override {
    thing = CutsceneUtils::GetGameObjectAtPath(data.scenePath);
    if (!thing) return Finish();
    from = thing->LocalEuler();
    progress = 0;
  }
  void Go(float seconds) override {
    constexpr float turnsASecond = 4;
    // With steps of 0.1 seconds the progress is 0.4, 0.8 and then 1 instead of 1.2. The cap makes
    // it exactly 1, which the comparison below relies on.
    progress = std::min(progress + turnsASecond * seconds, 1.f);
    if (thing) thing->SetLocalEuler(Lerp(from, {data.x, data.y, data.z}, progress));
    if (!thing || progress == 1) Finish();
  }

  Handle<Node> thing;
  Vec3 from;
  float progress = 0;
};

// Returns the node so that the caller can go on with it, or null if the name is empty or unknown.
// For a unit the mark on the map follows its visibility.
Node* ShowObject(const std::string& name, bool visible) {
  Node* object = name.empty() ? nullptr : StoryHelper::FindSceneObject(name);
  if (!object) return nullptr;
  object->SetActive(visible);
  if (GameObj* unit = Unit(name)) unit->ShowOnMap = visible;
  return object;
}

void ShowObjects(const SetObjectVisibleCommandData& data, const StoryCell&) {
  for (const std::string& name : data.objectList) ShowObject(name, data.visible);
  // Only this object can be a door; those in the list above are just shown or hidden.
  const Node* object = ShowObject(data.objectId, data.visible);
  if (!object || !data.isCanMoveDoor) return;
  const auto* marked = object->Get<SceneObj>();
  // A node without a SceneObj, or with data of another type, is no door, and the air wall is not
  // told.
  const auto* door = marked ? dynamic_cast<const DoorData*>(marked->orignalData.get()) : nullptr;
  if (!door) return Log::Error("对空气墙操作 但是没有找到数据");
  EventManager::TriggerEvent(CommonEvent::On_AirWallChange, SceneObjFactory::AirWallOf(*door), data.visible);
}

void PlaceUnit(const SetPositionCommandData& data, const StoryCell&) {
  if (GameObj* unit = Unit(data.unitName)) unit->SetPosition({data.posX, data.posY, data.posZ});
}

void PlaceUnitAtNode(const SetSceneObjTransformCommandData& data, const StoryCell&) {
  GameObj* unit = Unit(data.unitName);
  const Node* place = StoryHelper::FindSceneObject(data.pathNodeName);
  // Both must be there, otherwise the unit keeps its position and its direction.
  if (!unit || !place) return;
  unit->SetPosition(place->Position());
  Face(*unit, place->Forward());
}

void FollowWithCamera(const ChangeCameraTargetCommandData& data, const StoryCell&) {
  auto* camera = CameraController::Instance();
  if (!camera) return;
  // An empty name lets go of the followed one. A name that finds nothing leaves the camera as it
  // is.
  if (data.unitName.empty()) return camera->SetCharacter(nullptr);
  const GameObj* unit = Unit(data.unitName);
  // Units come first; other names are looked for among the scene's objects.
  Node* followed = unit ? &unit->Root() : StoryHelper::FindSceneObject(data.unitName);
  if (followed) camera->SetCharacter(followed);
}

void SwitchAI(const SetUnitAIActiveCommandData& data, const StoryCell&) {
  auto* monster = Unit<Monster>(data.objectId);
  if (!monster) return;
  monster->SetAIEnable(data.active);
  // Happens whether the AI is switched on or off. An AutoPathCell that was moving this monster
  // sees the state gone and ends.
  monster->StopState(MoveState_AutoPath);
}

void BringOrTakeNpc(const OperateSceneUnitData& data, const StoryCell&) {
  const auto npcId = text::Parse<int>(data.operateTarget);
  if (!npcId) return Log::Warning("a story names the NPC \"{}\"", data.operateTarget);
  auto& npcs = GameNpcManager::Instance();
  // Only needed for the call; a new NPC and one that was already there are treated alike.
  bool isNew = false;
  if (data.operate == OperateEnum::Appear) {
    npcs.GetOrAddLocalNpcObject(*npcId, isNew);
  } else {
    // Anything other than Appear takes the NPC away.
    npcs.RemoveLocalNpcObject(*npcId);
  }
}

void Jump(const JumpCommandData& data, const StoryCell&) {
  // The jump starts from where the unit stands now.
  if (GameObj* unit = Unit(data.jumpUnit)) CommonMethod::UnitTransferJump(*unit, data.TransferId, unit->Position());
}

void PlaySceneEffect(const PlaySceneEffectData& data, const StoryCell&) {
  auto* anchor = Unit<SceneStaticObj>(data.EffectAnchor);
  if (!anchor) return;
  // Effects are played only at objects placed as anchors; any other static object is reported and
  // left alone.
  if (anchor->GetUnitType() != StaticUnitType::SceneEffectAchor) {
    return Log::Error("{}__ 类型不为绑点类型！", anchor->ObjName);
  }
  CommonEffectManager::Instance().PlayEffectQueue(static_cast<CommonEffectResId>(data.SceneEffectId), &anchor->Root());
}

// Goes by scene paths, unlike ShowObjects, and switches just the nodes, without the map marks of
// units.
void ShowNodes(const HideSenceGameObjectData& data, const StoryCell&) {
  for (const std::string& path : data.objectList) {
    if (Node* found = CutsceneUtils::GetGameObjectAtPath(path)) found->SetActive(data.visible);
  }
}

void AddEffect(const std::string& path, const std::string& name, Node& anchor) {
  // The load may end after this call, so the name is copied and the anchor held by a handle. If
  // the anchor is gone by then, nothing is added.
  AssetManager::Instance().LoadAssetAsync(path, [name, anchor = Handle(anchor)](const std::shared_ptr<Asset>& loaded) {
    const auto effect = std::dynamic_pointer_cast<Template>(loaded);
    // The copy gets the file's name, by which ChangeEffectOfBone finds it when it is to be
    // removed.
    if (effect && anchor) Copy(*effect, anchor).SetName(name);
  });
  MainSceneDataManager::Instance().RegisterNeedLoadBundle(path);
}

void ChangeEffectOfBone(const PlayEffectBoneData& data, const StoryCell&) {
  Node* anchor = CutsceneUtils::GetGameObjectAtPath(data.sceneRoot);
  // Without a bone the root itself is the anchor. A bone that is not found ends the command
  // instead of falling back to the root.
  if (anchor && !data.Bone.empty()) anchor = anchor->Find(data.Bone);
  if (!anchor) return;
  // The file's name without folder and ending: "fx/hit_fire.prefab" gives "hit_fire".
  const std::string file = std::filesystem::path(data.effectpath).stem();
  if (data.Add_True_Remove_false) return AddEffect(data.effectpath, file, *anchor);
  const auto& children = anchor->Children();
  // Compares only the beginning of the name, so a suffix does not matter. Of several matches the
  // first child goes, so each command removes one effect.
  const auto found = std::ranges::find_if(children, [&](const Node* child) { return child->Name().starts_with(file); });
  if (found != children.end()) Destroy(*found);
}

using ObjectVisibleCell = ActsOnce<SetObjectVisibleCommandData, &ShowObjects>;
using PositionCell = ActsOnce<SetPositionCommandData, &PlaceUnit>;
using SetSceneObjTransformCell = ActsOnce<SetSceneObjTransformCommandData, &PlaceUnitAtNode>;
using ChangeCamTargetCell = ActsOnce<ChangeCameraTargetCommandData, &FollowWithCamera>;
using SetUnitAIActiveCell = ActsOnce<SetUnitAIActiveCommandData, &SwitchAI>;
using OperateSceneUnitCell = ActsOnce<OperateSceneUnitData, &BringOrTakeNpc>;
using JumpCell = ActsOnce<JumpCommandData, &Jump>;
using PlaySceneEffectCell = ActsOnce<PlaySceneEffectData, &PlaySceneEffect>;
using HideSenceGameObjectCell = ActsOnce<HideSenceGameObjectData, &ShowNodes>;
using PlayEffectBoneCell = ActsOnce<PlayEffectBoneData, &ChangeEffectOfBone>;

// These only wait.
using ChangeUnitAICell = ActsOnce<ChangeUnitAICommandData>;
using FieldOfViewCell = ActsOnce<SetFieldOfViewCommandData>;
using TriggerActiveCell = ActsOnce<ActiveTriggerCommandData>;
using DelateStoryCell = ActsOnce<DelateStoryCommandData>;
}

// Null if the record belongs to none of these kinds. The order of the list does not matter as long
// as no two cells share a record type.
std::shared_ptr<StoryCell> SceneEvtFactory::CreateSceneCell(const CommandData& data) {
  return MakeCellOf<ActionCell, ObjectVisibleCell, AutoPathCell, PlayEffectCell, OrientationCell, PositionCell,
                    SetSceneObjTransformCell, CameraCell, ChangeCamTargetCell, ChangeUnitAICell, FieldOfViewCell,
                    TriggerActiveCell, SetUnitAIActiveCell, DelateStoryCell, OperateSceneUnitCell, JumpCell,
                    PlaySceneEffectCell, AnimatorStateCell, HideSenceGameObjectCell, RotateSceneObjCell,
                    PlayEffectBoneCell>(data);
}
