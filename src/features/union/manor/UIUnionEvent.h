#pragma once
#include "engine/nodes/Component.h"
#include "protocol/Enumerations.h"

enum class ExplainType;

// What the buttons of the manor's pages do. Their outlines name the operation:
//   _.primary "Donate" +Button onClick=@/.UIUnionEvent.OnStoreRoomDonate()
class UIUnionEvent : public Component {
 public:
  void OnBuildingUpgrade(msg::UnionBuilding type);
  void OnClickExplain(ExplainType type);

  void OnUnionInfo();
  void OnSwitchFrag();
  void OnClickUnionWish();
  void OnDonateExchange();
  void OnOpenSalePage();
  void OnStoreRoomDonate();
  void OnViewGuard();
  void OnPartyActivity() {}

  // The command centre.
  void OnClickUnionBattery();
  void OnClickUFSignUp();
  void OnClickUFSkill();
  void OnClickUFDispose();
  void OnClickUFEnter();
  void OnUFSetting();
  void OnUFReplay();
  void OnCommandHelp();
  void OnClickDeclareWar();

  void OnEnterUnion();  // back to walking about
  void OnExitUnion();   // out of the manor
};
