#pragma once
#include "engine/animation/Curve.h"
#include "engine/animation/TimedItem.h"

// What cutscenes do to the scene and to the overlay, beside moving their actors.

class ActorShakeCurved : public TimedItem {
 public:
  void UpdateTime(Node* actor, float sinceStart, float) override { SetTime(actor, sinceStart, 0); }
  void SetTime(Node* actor, float sinceStart, float) override;
  Setting<float> horizontal{this, "horizontal", 1.f}, vertical{this, "vertical", 1.f};
  Setting<Curve> noiseStrengthCurve{this, "noiseStrengthCurve", Curve{{{0, 0, 0.1f, 0.1f}, {1, 0.1f, 0.1f, 0.1f}}}};
};

// Gives the group of tracks another actor, from the scene.
class AssignActor : public TimedItem {
 public:
  void Trigger(Node*) override;
  Setting<std::string> actorPath{this, "actorPath"};  // "/Top/Below"
};

// Switches something on or off, until the cutscene ends or for good.
class SwitchObjectAtPath : public TimedItem {
 public:
  void Trigger(Node* actor) override { Switch(actor, enables); }
  void ReverseTrigger(Node* actor) override { Switch(actor, !enables); }
  std::vector<std::function<void()>> CacheState() override;

  enum class RevertMode { Revert, Finalize };
  Setting<RevertMode> runtimeRevertMode{this, "runtimeRevertMode"};
  Setting<std::string> path{this, "path"};
  Setting<bool> isRelative{this, "isRelative"};  // to the actor

 protected:
  explicit SwitchObjectAtPath(bool enables) : enables(enables) {}

 private:
  Node* Target(const Node* actor) const;
  void Switch(const Node* actor, bool on) const;

  const bool enables;
};

class EnableObjectAtPath : public SwitchObjectAtPath {
 public:
  EnableObjectAtPath() : SwitchObjectAtPath(true) {}
};
class DisableObjectAtPath : public SwitchObjectAtPath {
 public:
  DisableObjectAtPath() : SwitchObjectAtPath(false) {}
};

// The actor is a light. It keeps its last colour.
class SetLightColorCurved : public TimedItem {
 public:
  void Trigger(Node* actor) override { SetColor(actor, 0); }
  void UpdateTime(Node* actor, float sinceStart, float) override { SetTime(actor, sinceStart, 0); }
  void SetTime(Node* actor, float sinceStart, float) override;

  Setting<Curve> rCurve{this, "rCurve", Curve{.keys = {}}}, gCurve{this, "gCurve", Curve{.keys = {}}};
  Setting<Curve> bCurve{this, "bCurve", Curve{.keys = {}}};

 private:
  void SetColor(Node* actor, float at) const;
};

// The light of the scene's figures, until the cutscene ends.
class SetSceneLightColor : public TimedItem {
 public:
  void Trigger(Node*) override;
  Setting<Color> color{this, "color", Color::white};
};
class SetSceneLightDirection : public TimedItem {
 public:
  void Trigger(Node*) override;
  Setting<Vec3> direction{this, "direction", Vec3::forward};
};

// Texts are keys of `TablePlotText`, or stand as they are.
class ShowChatBubble : public TimedItem {
 public:
  void Trigger(Node* actor) override;
  Setting<std::string> text{this, "text"};
  Setting<Vec3> offset{this, "offset"};  // from the actor
};
class ShowSubtitle : public TimedItem {
 public:
  void Trigger(Node*) override;
  Setting<std::string> text{this, "text"};
};
