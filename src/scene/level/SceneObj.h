#pragma once
#include "engine/nodes/Component.h"
#include "scene/level/ObjectData.h"

class GameObj;

// Marks a node that was made from a level's record, and lets stories find it by that record's id.
class SceneObj : public Component {
 public:
  bool m_visible = true;
  std::string m_object_id;
  SceneObjType m_object_type = SceneObjType::Unit;
  std::shared_ptr<ObjectData> orignalData;
  Handle<GameObj> gameObj;

  void Start0();
  void SetUnit(GameObj& unit);  // an NPC is then seen from afar, unless the scene's row wants it culled
  void SetData(std::shared_ptr<ObjectData> data) { orignalData = std::move(data); }
  std::shared_ptr<ObjectData> GetData() const;  // its record, brought up to how it stands now

  ~SceneObj() override;

 private:
  std::string m_id;  // under which it is registered
  bool m_savedFields_isAlwaysShow = false;
};
