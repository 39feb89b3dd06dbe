#pragma once
#include "scene/cutscenes/ActorCreator.h"

class AudioClip;

// The top of a loaded cutscene. Whoever plays it loads what its creators name, and hands that in before `Play`.
class CutsceneRoot : public Component {
 public:
  std::vector<ActorCreator*> InitCutsceneRoot();
  void RegistActorCreatorObject(ActorCreator* actorCreator, Node* actor);
  void RegistActorCreatorObject(ActorCreator* actorCreator, std::shared_ptr<AudioClip> clip);
  void Play();
  void UnInitCutsceneRoot() { actors.reset(); }

 private:
  struct Actor {
    Handle<ActorCreator> creator;
    Handle<Node> object{};
    std::shared_ptr<AudioClip> clip{};
  };
  Actor* Expecting(ActorCreator* creator, ActorType type);
  void Place(const ActorCreator& creator, Node& object);
  void Bind(const ActorCreator& creator, Node& object);

  Ui<Node> cutsceneTemplate{this, "template"};
  std::optional<std::vector<Actor>> actors;  // none until it is inited
  int repeatedNames = 0;
};
