/*
 * Describes a model event by its id and its animation set together, so one model with two sets
 * makes two events.
 */
#pragma once
#include "assets/load_events/BundleLoadEvent.h"

class Node;

// A character's model with the animations that belong to it.
class ModelLoadEvent : public LoadEventOf<LoadEventType::MODEL, BundleLoadEvent, int, std::string> {
 public:
  using LoadEventOf::LoadEventOf;
  static bool IsValid(int modelId, std::string_view animType) { return modelId > 0 && !animType.empty(); }
  int GetModelId() const { return std::get<0>(arguments); }
  const std::string& GetAnimType() const { return std::get<1>(arguments); }

  Node* SpawnModel() const;
  // Static because it needs only the node, not the event that spawned it.
  static void UnSpawnModel(Node* model);

 private:
  std::vector<Resource> Resources() override;

  // Empty until Resources finds the model's table row.
  std::string modelPath, modelAniPath;
};
