/*
 * Declares an NPC whose row supplies what its param leaves open, and whose sign and visibility
 * follow the player's tasks.
 */
#pragma once
#include "protocol/Enumerations.h"
#include "scene/objects/CharacterObj.h"

struct TableSceneNpc;

// The sign over an NPC's head.
enum class TaskMark {
  // After this come three kinds of task with three stages each, in the same order: 1 to 3 main, 4
  // to 6 side, 7 to 9 daily.
  None,
  MainAcceptable,
  MainDoing,
  MainHandOverable,
  SideAcceptable,
  SideDoing,
  SideHandOverable,
  DailyAcceptable,
  DailyDoing,
  DailyHandOverable,
};

struct NpcParam : GameObjParamOf<SceneObjectType::Npc> {
  int npcId = 0;
};

class Npc : public CharacterObj {
 public:
  using Param = NpcParam;
  void Init(const NpcParam& param);
  int TableId() const override { return npcId; }

  int npcId = 0;
  // Null if the id has no row; `npcType` then keeps its default.
  const TableSceneNpc* tableSceneNpc = nullptr;
  msg::NpcType npcType = msg::NpcType::TYPE_NONE;
  TaskMark taskMark = TaskMark::None;

  void SetTaskMark(TaskMark mark);
  void RefreshTaskState();  // its mark, and whether the player's tasks let it be there
  void ChangeModel(int modelId, const std::string& controllerPath);
  void ChangeHudRotation(float x, float y, float z) { hud.SetRotation({x, y, z}); }

 private:
  void OnModelLoaded(Node& loaded) override;
};
