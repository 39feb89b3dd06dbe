/*
 * Declares a fortress as a unit that keeps the server's record beside handles to its view and
 * panels. The record is filled at construction, the view is connected in OnStart, and the Handle
 * methods bring later messages from the fight.
 */
#pragma once
#include "features/union_fight/units/UnionFightUnit.h"

class UFClickEvent;
class UFFortressContextUI;
class UFFortressFriendNumUI;
class UFPromotionScaffold;
class UnionFightFortressBehaviour;
class UnionFightPlayer;
struct TableUSFFortress;

namespace msg {
struct USFClientFortressInfo;
}

// It changes hands, gives buffs to ships near by, can be built up into another kind, and may have a cannon.
class UnionFightFortress : public UnionFightUnit, public Hearing {
 public:
  explicit UnionFightFortress(const msg::USFClientUnitInfo& info);

  // dictId finds the table row in fdict, while uid from the base class names the unit in this
  // fight.
  int dictId = 0, level = 0;
  // Null if the table has no such row; the place and direction are then not taken from it.
  const TableUSFFortress* fdict = nullptr;
  // Stays normal until a detail row gives another type.
  msg::USFFortressType fortressType = msg::USFFortressType::USF_FORTRESS_NORMAL;
  float effectScope = 0;  // as far as its buffs reach
  // What it gives to others, unlike the inherited buffs that its own view shows.
  UFBuffCollection provideBuffs;

  int promotionId = 0;                 // above 0 while it is built up
  int64_t promotionEndTime = 0;        // of the server, in milliseconds
  int64_t opt_promotion_unit_uid = 0;  // the ship that does it
  bool IsPromotioning() const { return promotionId > 0; }
  bool IsBase() const { return fortressType == msg::USFFortressType::USF_FORTRESS_BASE; }

  // Empty before OnStart and whenever the view is of another kind, so it is checked before use.
  Handle<UnionFightFortressBehaviour> fortressBhr;
  Handle<UFFortressFriendNumUI> friendNumUI;
  Handle<UFFortressContextUI> uffortressContextUI;
  Handle<SceneUI> promotionProgressUI;

  void SetFortressProvideBuffInfos(const std::vector<UFBuffInfo>& infos);
  void HandleFortressPromotionBegin(int64_t endTime, int promotion, int64_t promotionUnitId);
  void HandleFortressPromotionComplete(const msg::USFClientFortressInfo& info);
  void HandleFortressAttackPlayer(UnionFightPlayer& target, int delayTimeMs);
  void HandleFortressAttackPlayerBySkill(UnionFightPlayer& target, int delayTimeMs);
  void PlayBoomEffect();

  void RefreshContextUI(bool inFortress);
  void RefreshFriendNumberUI();

  using UnionFightUnit::ChangeProperty;
  // The using line above keeps the base class's other overloads visible, which this override would
  // hide.
  void ChangeProperty(const msg::USFClientUnitIntProChange& change) override;
  void NotifyBuffChange() override;
  void OnStart() override;
  void OnStop() override;
  Scope& Lasting() { return lasting; }

 private:
  void Take(const msg::USFClientFortressInfo& info);
  void HandleClickFortress(UnionFightObjBehaviourBase& view, UFClickEvent& click);
  void HandlePlayerPropChange(UnionFightPlayer* player);
  void CloseContextUI();
  void ShowPromotion();
  void OpenPromotionUI();
  void OnScaffold(void (UFPromotionScaffold::*change)());

  // Ended in OnStop, before the base class stops.
  Scope lasting;
};
