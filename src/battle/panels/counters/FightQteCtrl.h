#pragma once

class BattleHeroSkill;

// The time in which a hero may chain one more skill to its turn.
class FightQteCtrl {
 public:
  void InitQte() { *this = {}, isInited = true; }
  void ResetQte(const BattleHeroSkill& skill, bool isLast);
  void SetLastSkill(bool isLast) { isLastSkill = isLast; }
  void TickQte(float deltaTime);  // says once that it has run out
  void Skip() { qteTime = 0; }
  void Close() { isInited = false, isLastSkill = true, qteTime = 0; }  // where no skill was shown that could open it

  float GetQteTime() const { return qteTime; }
  float GetQteMaxTime() const { return qteMaxTime; }
  bool IsQteNeedShow() const { return !isBreakByFinalSkill && isLastSkill; }
  bool IsQteValid() const { return isInited || (!isBreakByFinalSkill && (!isLastSkill || qteTime > 0)); }

 private:
  float qteTime = 0, qteMaxTime = 0;
  bool isLastSkill = false, isBreakByFinalSkill = false, isInited = false;
};
