#pragma once
#include "protocol/Enumerations.h"
#include "scene/objects/GameObj.h"

// The sign over an NPC's head.
enum class TaskMark {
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

class Npc : public GameObj {
 public:
  Npc() : GameObj(SceneObjectType::Npc) {}

  int npcId = 0;
  msg::NpcType npcType = msg::NpcType::TYPE_NONE;
  TaskMark taskMark = TaskMark::None;
};
