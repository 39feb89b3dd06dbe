/*
 * Fills a monster from its param, then from its table row, and steps an AI for those that carry AI
 * data. Update makes the AI at the first step in which the monster is present and active, and runs
 * it from the next one on.
 */
#include "scene/objects/Monster.h"

#include "engine/nodes/Node.h"
#include "queries/TableSceneBlo.h"
#include "scene/level/ai/MonsterAIFSM0.h"

void Monster::Init(const MonsterParam& param) {
  GameObj::Init(param);
  monsterId = param.MonsterId;
  Hp = param.Hp;
  bossId = param.bossId;
  MsType = param.MsType;
  M_AI_Data = param.M_AI_Data;
  ShowOnMap = true;
  if (const auto* row = tableSceneMonster = TableSceneBlo::GetTableSceneMonster(monsterId)) {
    // Name and model from the param win; the row only fills gaps.
    if (ObjName.empty()) ObjName = row->name;
    if (!ModelId) ModelId = row->modelId;
    Level = row->level;
    isTaskMonster = row->isTaskMonster;
  }
  ModelLook look = ModelLook::OfSailor(ModelId, "_anim");
  if (M_AI_Data) {
    look.scale = look.scale * M_AI_Data->scale;
    RaidObjectId = M_AI_Data->objectId;
    ChangeIdleStateAnimator(M_AI_Data->defultAni);
  }
  SetLook(std::move(look));
}

void Monster::SetAIEnable(bool enable) {
  if (!M_AI_Data) return;
  if (!ai) ai = std::make_shared<MonsterAIFSM0>(*this);
  ai->SetAIEnable(enable);
}

// One that its level hides waits to be shown.
void Monster::Update(float seconds) {
  CharacterObj::Update(seconds);
  if (!M_AI_Data || IsGone() || !Root().ActiveInTree()) return;
  if (ai) {
    ai->Update(seconds);
  } else {
    // If SetAIEnable was called from elsewhere before, the AI exists already and this flag is not
    // applied.
    SetAIEnable(M_AI_Data->aiEnable);
  }
}

void Monster::GetAIPathIndex(int& last, int& current) const {
  last = M_AI_Data ? M_AI_Data->lastPathIndex : 0;
  current = M_AI_Data ? M_AI_Data->currentPathIndex : 0;
}
