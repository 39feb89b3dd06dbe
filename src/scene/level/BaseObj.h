#pragma once
#include "engine/templates/Ui.h"
#include "scene/level/ObjectData.h"

// The base of the components with which designers lay a level out. Each turns its node into a record of the level.
class BaseObj : public Component {
 public:
  virtual std::shared_ptr<ObjectData> GetObjectData() const = 0;

  static void InitTranformFromOrigion(Node* target, const StoredTransform& stored, bool isLocal = false);

 protected:
  // What a marker and its record have in common is listed once: `Share(marker, record, TakeOver)` or `HandOut`.
  static constexpr auto TakeOver = [](auto& own, const auto& recorded) { own = recorded; };
  static constexpr auto HandOut = [](const auto& own, auto& recorded) { recorded = *own; };

  static StoredTransform StoredTransformOf(const Node* source);

  // A record with the node's name, place and scale. `rotation` is where it faces, or its angles, as the record has it.
  template <class Data>
  static std::shared_ptr<Data> RecordOf(const Node& source, const Vec3& rotation) {
    auto data = std::make_shared<Data>();
    data->Init(source.Name(), true);
    data->SetPosition(source.Position());
    data->SetRotation(rotation, source.LocalScale());
    return data;
  }
};
