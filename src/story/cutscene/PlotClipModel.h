#pragma once
#include <optional>
#include <string>

#include "base/Handle.h"

class Node;

enum class PlotClipModelEntityType { None, Model, Player, Npc, Convoyer, BeConvoyer };

// Where an actor of a cutscene gets its body from: the resources, or somebody in the scene who lends theirs.
struct PlotClipModel {
  std::string modelAssetPath{}, animControllerAssetPath{};
  Handle<Node> sceneObj{};

  // "Player", "Npc:100101", "Model:modelAssetPath:x|ctrlAssetPath:y"; the kind in any letter case. None for what is
  // unknown, and for a body that is not there to be lent.
  static std::optional<PlotClipModel> Find(std::string_view request, bool useSceneObj);
};
