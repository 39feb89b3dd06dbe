#pragma once
#include <array>
#include <memory>
#include <string_view>

#include "scene/states/States.h"

class GameObj;
class LogicStateBase;

// The three layers of one object's states, and what excludes what. States may start and stop others from any of their
// calls.
class StateController {
 public:
  explicit StateController(GameObj& object) : object(object) {}

  bool InState(int64_t anyOf) const { return mask & anyOf; }
  bool CanMoveByItself() const;  // whether the player may steer it, or send it somewhere
  bool IsMoving() const;
  std::string_view Animation() const;  // of the highest layer that has one; empty where it only stands

  void AddState(StateTypeDef type, const StateDataBase* data);    // refused by death, an arrest or a convoy
  void ForceState(StateTypeDef type, const StateDataBase* data);  // the server's word ends these too
  void StopState(StateTypeDef type);
  void PauseState(StateTypeDef type) { paused |= type & mask; }
  void ResumeState(StateTypeDef type) { paused &= ~type; }
  void Pause(bool pause) { isResting = pause; }

  void Update(float seconds);
  void Clear();  // for good, and without any state's end

 private:
  struct Layer {
    int64_t bits;
    StateTypeDef idle, type = idle;
    std::shared_ptr<LogicStateBase> state{};
  };

  Layer& LayerOf(StateTypeDef type);
  bool Runs(const Layer& layer) const { return layer.state && !isResting && !(paused & layer.type); }
  void EndWhatItExcludes(StateTypeDef type);
  void Set(Layer& layer, StateTypeDef type);
  void Start(Layer& layer, StateTypeDef type, const StateDataBase* data);
  void End(Layer& layer);

  GameObj& object;
  std::array<Layer, 3> layers{
      {{0xFFF, MoveState_Idle}, {0x0FFFF000, PostureState_Idle}, {-1LL << 28, ActionState_Idle}}};
  int64_t mask = MoveState_Idle | PostureState_Idle | ActionState_Idle, paused = 0;
  bool isResting = false;
};
