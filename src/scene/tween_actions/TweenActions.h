/*
 * Describes changes over time as objects that can be nested: a pose change, a wait, a curve, a
 * sequence or a group. `Step` turns the seconds passed into a schedule and `OnUpdate` puts it into
 * effect, which for a wrapper means calling `OnUpdate` of the actions inside. Those live by the
 * wrapper's time, and their own clock stands still. An action serves for one run, since nothing
 * sets its clock or its `first` flag back.
 */
#pragma once
#include "engine/animation/Curve.h"
#include "engine/nodes/Node.h"

// Something that happens over a time, by a schedule from 0 to 1. A `TweenAction` runs it.
class TweenActionBase {
 public:
  explicit TweenActionBase(float totalTime) : totalTime(totalTime) {}
  virtual ~TweenActionBase() = default;

  void Step(float delta);
  void StartOnce();
  virtual void OnStart() {}
  virtual void OnUpdate(float /*schedule*/) {}
  // The time has to exceed the total, not just reach it, so the last update has had a schedule of
  // 1.
  virtual bool IsEnded() const { return totalTime < passTime; }

  float TotalTime() const { return totalTime; }
  // 1 second of 4 gives 0.25, and a time beyond the total stays at 1.
  float ScheduleAt(float time) const { return totalTime > 0 ? Clamp01(time / totalTime) : 1; }

 private:
  float totalTime, passTime = 0;
  bool first = true;
};
using TweenActionList = std::vector<std::shared_ptr<TweenActionBase>>;

// Changes a part of a node's local pose: `to` the value, or else by it.
class TweenActionOfPose : public TweenActionBase {
 public:
  TweenActionOfPose(Node& target, const Vec3& value, float totalTime, bool to)
      : TweenActionBase(totalTime), target(target), value(value), to(to) {}

  void OnStart() override;
  void OnUpdate(float schedule) override;

 private:
  virtual Vec3 Read(const Node& node) const = 0;
  virtual void Write(Node& node, const Vec3& now) const = 0;
  virtual Vec3 WayBetween(const Vec3& from, const Vec3& goal) const { return goal - from; }

  // An empty handle turns start and update into nothing, while the time still runs.
  Handle<Node> target;
  // `start` and `way` are set in `OnStart`, so no update may come before it.
  Vec3 value, start, way;
  bool to;
};

class TweenActionMove : public TweenActionOfPose {
  using TweenActionOfPose::TweenActionOfPose;
  Vec3 Read(const Node& node) const override { return node.LocalPosition(); }
  void Write(Node& node, const Vec3& now) const override { node.SetLocalPosition(now); }
};

class TweenActionScale : public TweenActionOfPose {
  using TweenActionOfPose::TweenActionOfPose;
  Vec3 Read(const Node& node) const override { return node.LocalScale(); }
  void Write(Node& node, const Vec3& now) const override { node.SetLocalScale(now); }
};

class TweenActionRotate : public TweenActionOfPose {
  using TweenActionOfPose::TweenActionOfPose;
  Vec3 Read(const Node& node) const override { return node.LocalEuler(); }
  void Write(Node& node, const Vec3& now) const override { node.SetLocalEuler(now); }
  Vec3 WayBetween(const Vec3& from, const Vec3& goal) const override;  // the shortest
};

// Does nothing but take up time, to hold back what comes after it in a sequence.
class TweenActionDelay : public TweenActionBase {
  using TweenActionBase::TweenActionBase;
};

// Another action, with its schedule bent.
class TweenActionCurve : public TweenActionBase {
 public:
  // The base is built before the members, so the total is read before `action` is moved from.
  TweenActionCurve(std::shared_ptr<TweenActionBase> action, Curve curve)
      : TweenActionBase(action->TotalTime()), action(std::move(action)), curve(std::move(curve)) {}

  void OnStart() override { action->OnStart(); }
  // The curve's value is not clamped here: 1.2 would carry a pose a fifth past its goal.
  void OnUpdate(float schedule) override { action->OnUpdate(curve.At(schedule)); }

 private:
  std::shared_ptr<TweenActionBase> action;
  Curve curve;
};

// One after the other. Each begins in the frame after the one before has ended.
class TweenActionSequence : public TweenActionBase {
 public:
  explicit TweenActionSequence(TweenActionList actions);
  void OnUpdate(float schedule) override;

 private:
  TweenActionList actions;
  size_t curIndex = 0;
  // The sequence's time at which the current action took over, 0 for the first.
  float passActionsTime = 0;
};

// All at once.
class TweenActionSpawn : public TweenActionBase {
 public:
  explicit TweenActionSpawn(TweenActionList actions);
  void OnStart() override;
  void OnUpdate(float schedule) override;

 private:
  TweenActionList actions;
};
