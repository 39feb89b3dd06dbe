#pragma once
#include "base/Hold.h"
#include "scene/states/LogicStateBase.h"

// The player's own character gets bored.
class PostureIdleState : public StateWith<StateDataBase> {
 public:
  using StateWith::StateWith;

  void Update(float seconds) override;
  bool TakeOver(const StateDataBase*) override { return true; }

 private:
  float idleTime = 0;
};

// Gathers, for as long as the server says.
class PickState : public StateWith<PickStateData> {
 public:
  using StateWith::StateWith;

  void OnStart() override;
  void OnEnd() override;
  void Clear() override;
  std::string_view Animation() const override { return "work"; }

 protected:
  virtual int CountDownType() const;

 private:
  Hold trip;  // goes on after it
  std::optional<int> shownCountDown;
};

class ChestState : public PickState {
 public:
  using PickState::PickState;

 private:
  int CountDownType() const override;
};

// Plays an animation once.
class DisplayState : public StateWith<DisplayStateData> {
 public:
  using StateWith::StateWith;

  void OnStart() override;
  void Update(float seconds) override;
  std::string_view Animation() const override { return data.animeName; }

 private:
  float secondsLeft = 0;
};

// Holds an animation until it is stopped.
class PoseState : public StateWith<DisplayStateData> {
 public:
  using StateWith::StateWith;

  std::string_view Animation() const override {
    return data.animeName.empty() ? std::string_view("show") : data.animeName;
  }
};

// Stands in ice, until the player rocks the stick.
class FreezeState : public StateWith<StateDataBase> {
 public:
  using StateWith::StateWith;

  void OnStart() override;
  void Update(float seconds) override;
  void OnEnd() override { ShowIce(Breaks); }
  void Clear() override { SetFrozen(false); }
  bool TakeOver(const StateDataBase*) override { return true; }

 private:
  enum Ice { Forms = 1, Holds, Breaks };

  void ShowIce(Ice stage) const;
  void SetFrozen(bool frozen) const;

  float passed = 0;
};
