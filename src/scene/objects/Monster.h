/*
 * Describes a monster that keeps its table row and, if it was given a level's AI data, owns the
 * state machine that drives it.
 */
#pragma once
#include "protocol/Enumerations.h"
#include "scene/level/MonsterAIData0.h"
#include "scene/objects/CharacterObj.h"

// A declaration is enough here, as a shared_ptr may hold an incomplete type.
class MonsterAIFSM0;
struct TableSceneMonster;

struct MonsterParam : GameObjParamOf<SceneObjectType::Monster> {
  int MonsterId = 0, Hp = 100, bossId = 0;
  msg::MonsterType MsType = msg::MonsterType::WILD_MONSTER;
  std::optional<MonsterAIData0> M_AI_Data;  // of a level's monsters; the server moves the others
};

class Monster : public CharacterObj {
 public:
  using Param = MonsterParam;
  void Init(const MonsterParam& param);
  int TableId() const override { return monsterId; }

  int monsterId = 0, Hp = 100, bossId = 0;
  // Null when `monsterId` has no row.
  const TableSceneMonster* tableSceneMonster = nullptr;
  msg::MonsterType MsType = msg::MonsterType::WILD_MONSTER;
  bool isTaskMonster = false;
  std::optional<MonsterAIData0> M_AI_Data;

  // Does nothing without AI data; otherwise the first call makes the AI, even one that disables
  // it.
  void SetAIEnable(bool enable);
  void GetAIPathIndex(int& last, int& current) const;
  const MonsterAIFSM0* AIFsm() const { return ai.get(); }  // none until a level's monster has first been stepped

 private:
  void Update(float seconds) override;

  std::shared_ptr<MonsterAIFSM0> ai;
};
