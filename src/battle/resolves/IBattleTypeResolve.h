#pragma once
#include "base/Any.h"
#include "base/Hearing.h"
#include "base/Scope.h"
#include "battle/FightType.h"
#include "protocol/Ref.h"

class Node;
namespace msg {
struct FightRoom;
}

// What is particular to one kind of battle: which message has its result, which screen shows that, and where the
// player goes afterwards. One lives for each kind from the login on.
class IBattleTypeResolve : public Object, public Hearing {
 public:
  virtual FightType GetFightType() const = 0;
  virtual void RegistSocketHandler() {}  // what it hears with `On` ends by itself
  void UnRegistSocketHandler() { lasting.End(); }
  Scope& Lasting() { return lasting; }

  virtual void Begin() = 0;
  virtual void OnBattleOver(bool isWin, const Any& param) = 0;  // after a defeat `param` may be a BattleSkipType
  virtual void OnRetreat() = 0;                                 // the battle has ended without a result
  virtual bool End() = 0;                                       // true only the first time after `Begin`

  // Replays bring their result themselves.
  virtual void SetFightResultData(const msg::Ref<msg::FightRoom>&) {}
  virtual void SetFightResultData(bool /*isLeftWin*/) {}
  virtual const Any& GetFightResultData() const = 0;
  template <class M>
  msg::Ref<M> ResultAs() const {  // none where it is no such message
    return GetFightResultData().GetOr(msg::Ref<M>());
  }

  virtual std::string GetResultPanelPath() const = 0;  // below "restobundle/"; empty for none
  virtual std::string GetBattlePanelPath() const = 0;
  virtual void LoadResultPrefabCache() = 0;
  virtual Node* GetResultPrefabCache() const = 0;
  virtual void Release() = 0;

  // Of the close-ups of special skills.
  virtual bool IsSkipSpecialCamSkillValid() const = 0;
  virtual bool IsSkipSpecialCamSkill() const = 0;

 private:
  Scope lasting;
};

// Enters the resolve of a fight type, in a source file:
//   static const ResolveEntry entry = ResolveEntry::Of<WarChessResolve>(FightType::WarChess);
struct ResolveEntry {
  using Make = std::function<std::unique_ptr<IBattleTypeResolve>()>;
  ResolveEntry(FightType fightType, Make make) { All().emplace_back(fightType, std::move(make)); }
  template <class R, class... A>
  static ResolveEntry Of(FightType fightType, A... arguments) {
    return {fightType, [=] { return std::make_unique<R>(arguments...); }};
  }
  static std::vector<std::pair<FightType, Make>>& All();
};
