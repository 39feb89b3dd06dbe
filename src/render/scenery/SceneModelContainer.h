#pragma once
#include "engine/templates/Links.h"

class SceneModelItem : public Component {};

// The looks of a ground between which a battle may switch.
class SceneModelContainer : public Component {
 public:
  const std::vector<Handle<SceneModelItem>>& SceneModelArray() const { return *m_sceneModelArray; }

 private:
  Links<std::vector<Handle<SceneModelItem>>> m_sceneModelArray{this, "m_sceneModelArray"};
};
