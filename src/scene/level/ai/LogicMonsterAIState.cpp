/*
 * Passes a monster state's movement orders on to its mover; until `move` is set, orders are
 * dropped without notice and Update does nothing.
 */
#include "scene/level/ai/LogicMonsterAIState.h"

#include "base/EnumText.h"
#include "base/Log.h"
#include "scene/objects/GameObj.h"

Vec3 LogicMonsterAIState::Position() const { return belongObj.Position(); }

void LogicMonsterAIState::SetSpeed(float speed) {
  if (move) move->SetSpeed(speed);
}

void LogicMonsterAIState::MoveTo(const Vec3& targetPos) {
  if (move) move->MoveTo(targetPos);
}

void LogicMonsterAIState::StopTo(const Vec3& targetPos) {
  if (move) move->StopTo(targetPos);
}

void LogicMonsterAIState::StopMove() {
  if (move) move->StopMove();
}

// The frame's length goes unused, as Tick is called without it.
void LogicMonsterAIState::Update(float) {
  if (move) move->Tick();
}

void LogicServerMonsterAIState::SwitchState(ServerCharacterState state) {
  Log::Info("<color=yellow>Monster state change to {}</color>", text::NameOf(state));
}
