#pragma once
#include "engine/animation/TimedItem.h"

// From then on an actor does what that state of its animator is.
class PlayActorState : public TimedItem {
 public:
  void Trigger(Node* actor) override;

 private:
  Setting<std::string> state{this, "state"};
  Setting<float> fadeSeconds{this, "fadeSeconds", 0.2f};
};

// Takes an actor along a way at an even speed, and turns it ahead. Points count from where its cutscene stands.
class MoveActor : public TimedItem {
 public:
  void Trigger(Node* actor) override { SetTime(actor, 0, 0); }
  void UpdateTime(Node* actor, float sinceStart, float) override { SetTime(actor, sinceStart, 0); }
  void End(Node* actor) override { SetTime(actor, Duration(), 0); }
  void SetTime(Node* actor, float sinceStart, float) override;

 private:
  Setting<std::vector<Vec3>> way{this, "way"};
  Setting<bool> turns{this, "turns", true};
};
