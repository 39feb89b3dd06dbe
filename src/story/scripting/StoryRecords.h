/*
 * Holds scene stories as plain records without methods. Each kind of command or condition is a
 * struct of its own, and the two variants gather them, so one list can keep mixed kinds by value
 * and a reader tells them apart by type alone. SceneEventData is a whole story: its settings, the
 * conditions it waits for and the commands it gives, each with its delay. A new kind needs both a
 * struct and an entry in its variant. The initializers are the defaults of the documents, so
 * changing one changes every document that leaves that attribute out.
 */
#pragma once
#include <string>
#include <variant>
#include <vector>

#include "scene/areas/TriggerMsg.h"
#include "scene/level/ObjectData.h"
#include "scene/objects/GameObj.h"
#include "ui/tweens/EaseFunction.h"

// Declared without its enumerators, which is enough to hold one by value, since a scoped enum has
// int beneath it unless told otherwise.
enum class FadeInOutType;

// What a scene's document says of its stories. The documents use these names: a class is what `xsi:type` says, a member
// an attribute, and a list of texts an element. What is absent stays as it is here.

enum class OperateEnum { Disappear, Appear };
// Shared by the command that sends a window message and the condition that waits for one, so both
// sides name the same three events.
enum class enumWndMsgId { ShowWnd, SendWndMsg, CloseWnd };

// Has the same members as AnimatorStateData; only the type keeps the two commands apart in the
// variant.
struct ActionCommandData {
  std::string unitName, actionId;
  float finishTime = 0;
};
// Names one object, a list of them, or both. A document that leaves out `visible` gets false, so
// showing something must be written out.
struct SetObjectVisibleCommandData {
  std::string objectId;
  bool visible = false, isCanMoveDoor = false;
  std::vector<std::string> objectList;
};
// The defaults do not depend on each other: a document that only sets isRun to false still has
// "run" as its anim.
struct SetUnitAutoMoveData {
  std::string unitName, pathNodeName;
  bool isRun = true;
  float moveSpeed = 0;
  std::string anim = "run";
};
// An absent id is -1 here, while the other numeric ids in these records start at 0.
struct BeginOneFightData {
  int monsterGroupId = -1;
};
// The flag and the time are read separately, so a durationTime written alone leaves
// useDelateDuration false.
struct SetEffectCommandData {
  std::string unitName;
  int effectId = 0;
  bool useDelateDuration = false;
  float durationTime = 0;
};
// Nothing here excludes one way of turning from another: lookAtMainRole, targetNpc and x, y, z may
// all be filled in, and whoever carries out the command has to choose.
struct SetOrientationCommandData {
  std::string unitName;
  bool lookAtMainRole = false, playerRotateToo = true;
  float orientation = 0;  // seconds to wait, once it has turned
  std::string targetNpc;
  bool useRoate = false;
  float x = 0, y = 0, z = 0;
};
// A coordinate left out is 0 and cannot be told from a written 0, so a document has to give all
// those that differ from it.
struct SetPositionCommandData {
  std::string unitName;
  float posX = 0, posY = 0, posZ = 0;
};
struct SetSceneObjTransformCommandData {
  std::string unitName, pathNodeName;
};
struct ChangeToFixCameraCommandData {
  std::string cameraId;
  float duration = 0, flyTime = 0;
};
struct ChangeToFixTargetOffsetCommondData {
  std::string targetId;
  float forwardOffset = 0, heightOffset = 0, duration = 0;
};
struct ChangeCameraTargetCommandData {
  std::string unitName;
};
struct ChangeUnitAICommandData {
  SceneUnitAI unitAIType = SceneUnitAI::FixStand;
  std::string areaId, unitName;
  float orientation = 0;
};
struct SetFieldOfViewCommandData {
  float fieldOfView = 0, duration = 0;
};
struct ShowTalkCommandData {
  int talkId = 0;
};
struct PlayPlotCommandData {
  int plotId = 0;
  bool openLoading = true;
};
// With only a triggerId given, `active` is false.
struct ActiveTriggerCommandData {
  std::string triggerId;
  bool active = false;
};
struct SetUnitAIActiveCommandData {
  bool active = false;
  std::string objectId;
};
// Mirrors OnWndMsgConditionData member for member, down to the default ShowWnd.
struct WndMessageCommandData {
  std::string wndName, msgContent;
  enumWndMsgId msgId = enumWndMsgId::ShowWnd;
};
struct DelateStoryCommandData {
  std::string storyId;
};
struct OperateSceneUnitData {
  OperateEnum operate = OperateEnum::Disappear;
  std::string operateTarget;
};
struct OperateUnitBubbleData {
  BubbleType operate = BubbleType::Normal;
  std::string context, target;
  float durationTime = 0;
  bool needClickNext = false;
  float bubbleOffsetX = 0, bubbleOffsetY = 0;
};
// Empty on purpose of the variant: that this type is the one held is all the command has to say.
struct HideLoadingPanelData {};
struct SetSliderCommandData {
  std::string unitName;  // the slider's text
  float durationTime = 0;
};
struct JumpCommandData {
  std::string jumpUnit;
  int TransferId = 0;
};
struct RaidEndCellData {};
struct PlaySceneEffectData {
  std::string EffectAnchor;
  int SceneEffectId = 0;
};
struct AnimatorStateData {
  std::string unitName, actionId;
  float finishTime = 0;
};
struct ChangeUIConditionLabData {
  int condtionId = 0;
  std::string content;
};
struct HideSenceGameObjectData {
  std::vector<std::string> objectList;
  bool visible = false;
};
struct SetRotateSceneObjData {
  std::string scenePath;
  float x = 0, y = 0, z = 0;
};
// The flag's name spells out its two meanings; a document that leaves it out adds the effect.
struct PlayEffectBoneData {
  bool Add_True_Remove_false = true;
  std::string sceneRoot, Bone, effectpath;
};
struct TaskEventEndData {
  std::string TaskEventEndKey;
};
// fadeType starts as the enum's zero value, written as {} because no enumerator is known at this
// point.
struct FadeInOutCommandData {
  FadeInOutType fadeType{};
  EaseMethod fadeMethod = EaseMethod::EaseInOut;
  float fadeTime = 0, duration = 0;
};

using CommandRecord =
    std::variant<ActionCommandData, SetObjectVisibleCommandData, SetUnitAutoMoveData, BeginOneFightData,
                 SetEffectCommandData, SetOrientationCommandData, SetPositionCommandData,
                 SetSceneObjTransformCommandData, ChangeToFixCameraCommandData, ChangeToFixTargetOffsetCommondData,
                 ChangeCameraTargetCommandData, ChangeUnitAICommandData, SetFieldOfViewCommandData, ShowTalkCommandData,
                 PlayPlotCommandData, ActiveTriggerCommandData, SetUnitAIActiveCommandData, WndMessageCommandData,
                 DelateStoryCommandData, OperateSceneUnitData, OperateUnitBubbleData, HideLoadingPanelData,
                 SetSliderCommandData, JumpCommandData, RaidEndCellData, PlaySceneEffectData, AnimatorStateData,
                 ChangeUIConditionLabData, HideSenceGameObjectData, SetRotateSceneObjData, PlayEffectBoneData,
                 TaskEventEndData, FadeInOutCommandData>;

// Delays do not add up: commands with 2 and 5 are due 2 and 5 seconds after the beginning, not 2
// and 7. A fresh record holds an empty ActionCommandData, the variant's first type, so it has to
// be assigned before it means anything.
struct CommandData {
  float delayTime = 0;  // seconds from the story's beginning
  CommandRecord record;
};

struct OnActionConditionData {
  std::string unitName, actionId;
};
// Without an eventType the condition is about Stay, not about entering or leaving.
struct OnAreaTriggerConditionData {
  std::string areaId, unitName;
  TriggerMsgId eventType = TriggerMsgId::Stay;
};
struct OnEffectConditionData {
  std::string effectId;
};
struct OnWndMsgConditionData {
  std::string wndName, msgContent;
  enumWndMsgId msgId = enumWndMsgId::ShowWnd;
};
struct OnSceneEventConditionData {
  std::string eventId;
};
struct OnTriggerMsgConditionData {
  std::string triggerName;
  TriggerMsgId triggerEvent = TriggerMsgId::Active;
};
struct OnUnitDeadConditonData {
  std::string deadUnitObjectId;
};
struct OnHoldRoleConditionData {
  std::string objectId;
};
struct OnCatchRoleConditionData {
  std::string objectId;
};
struct OnGameTriggerEventData {
  std::string storyId;
};
struct OnUnitClickConditionData {
  std::string unitName;
};
// The form of OnAreaTriggerConditionData for several units; it has no eventType to choose.
struct OnAreaTriggerMutliConditionData {
  std::string areaId;
  std::vector<std::string> unitName;
};
struct OnUnitScanningNumsData {
  std::string targetObjectId;
  int beScanningNums = 0;
};
struct OnUnitBeScanningData {
  std::string scanningObjectId, beScanningObjectId;
};
struct OnTaskTriggerEventData {};

using ConditionData =
    std::variant<OnActionConditionData, OnAreaTriggerConditionData, OnEffectConditionData, OnWndMsgConditionData,
                 OnSceneEventConditionData, OnTriggerMsgConditionData, OnUnitDeadConditonData, OnHoldRoleConditionData,
                 OnCatchRoleConditionData, OnGameTriggerEventData, OnUnitClickConditionData,
                 OnAreaTriggerMutliConditionData, OnUnitScanningNumsData, OnUnitBeScanningData, OnTaskTriggerEventData>;

// Kept apart from the lists so that the settings can be handled without the story's conditions and
// commands. SceneEventData inherits them, which makes them members of the story itself.
struct StorySettings {
  bool StoryEnable = true;
  std::string eventId = "new";
  bool uiVisible = false, enableCameraUpdate = false;
  bool disableMainRole = true;   // the player cannot steer meanwhile
  bool isAwaysExist = false;     // it waits for its conditions again
  bool condition_and = true;     // all of them are needed
  bool forceShowUI = true;       // in a run map, at its end
  bool resetCamTrigger = false;  // at its end
};

// Both lists keep the order in which they are filled, and both may be empty.
struct SceneEventData : StorySettings {
  std::vector<ConditionData> m_condition_data_list;
  std::vector<CommandData> m_content_data_list;
};
