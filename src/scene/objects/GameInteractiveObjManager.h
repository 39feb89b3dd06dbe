#pragma once
#include "scene/objects/CharacterObj.h"
#include "scene/objects/GameObjManager.h"

struct InteractiveObjParam : GameObjParamOf<SceneObjectType::InteractiveObj> {
  int ObjId = 0, state = 0;
};

// A chest, a lever or the like. In any state but 0 it is open.
class InteractiveObj : public CharacterObj {
 public:
  using Param = InteractiveObjParam;
  void Init(const InteractiveObjParam& param);
  int TableId() const override { return ObjId; }

  int ObjId = 0, state = 0;
  void SetState(int value);
  void Open() const;  // asks the server, unless it is open
};

class GameInteractiveObjManager : public GameObjManagerOf<GameInteractiveObjManager, InteractiveObj> {
 public:
  InteractiveObj* FindFirstInteractiveObjByObjId(int objId) const { return FirstByTableId(objId); }
};
