#pragma once
#include "render/triggers/ArtTriggerBase.h"

// The trigger that scenes place. They write one list for each kind of event:
//   Gate  +BoxCollider trigger=true +ArtSceneTrigger forSerializeArtShowTipsEvent=[{DelayTime=1}]
class ArtSceneTrigger : public ArtTriggerBase {
 public:
  ArtSceneTrigger();

  std::vector<form::Setting> OnBeforeSerialize() const;  // the lists, from the queues
  void OnAfterDeserialize();                             // the queues, from the lists
  void OnCreate() override { OnAfterDeserialize(); }

 private:
  struct ListField;
  struct Origin {
    size_t kind;
    form::Value written;
  };
  void Enqueue(size_t kind, const form::Value& written);

  std::array<form::List, 11> lists;  // as written, by kind; read when the scene stands, since events name its nodes
  std::unordered_map<const ArtEventBase*, Origin> origins;
};
