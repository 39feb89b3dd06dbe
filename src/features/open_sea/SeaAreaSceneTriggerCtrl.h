#pragma once
#include "framework/core/Singleton_Plano.h"

struct TriggerMsg;

// What the trigger areas of the open sea do. Their names tell it:
//   "OpenPage:SeaAreaDockPage:IsCanGetPower=1"   a page, with its option
//   "ChangeShip"                                 here the player may change ships
// Its art has areas of its own, which open a page or show a tip.
class SeaAreaSceneTriggerCtrl : public Singleton_Plano<SeaAreaSceneTriggerCtrl> {
 public:
  void Begin();
  void End();

 private:
  void OnTrigger(const TriggerMsg& told);
  void Reach(const std::string& page, const std::string& option);
  static void Offer(const std::string& page, const std::string& option);
  static void SetCanChangeShip(bool value);

  std::optional<std::pair<std::string, std::string>> early;  // reached before the scene was entered
};
