/*
 * Declares the page that ties server messages to the fights, the two member lists and the fortress
 * promotions. A drag works on a separate picture: PickUp fills and shows it, MoveDragged shifts it
 * and LetGo hides it. None of these touches the lists, which are redrawn from the server's
 * messages after Exchange has sent its request.
 */
#pragma once
#include "engine/lists/InfiniteList.h"
#include "features/union_fight/pages/dispose/DisposeItem.h"
#include "features/union_fight/pages/dispose/SetFortressItem.h"
#include "features/union_fight/pages/dispose/UFDisposeTab.h"
#include "features/union_fight/pages/formation/UFFormationData.h"
#include "ui/pages/QXPage.h"

// Where the union's leaders decide who sails into the sea fight, and what its fortresses can become there.
class UFDisposePage : public QXPage {
 public:
  using Parameter = UFDisposeArgs;
  static Parameter Sample();
  void OnCreate() override;
  void DoOpen() override;

  // What a row does while it is dragged.
  void PickUp(const msg::USFPlayerFightInfo& member, const PointerEvent& event);
  void MoveDragged(const PointerEvent& event);
  void LetGo() { dragEffect.SetActive(false); }
  // Takes one row of each list, in either order; which of them joins is read from IsFight.
  void Exchange(const DisposeItem& row, const DisposeItem& target);

 private:
  using Members = std::vector<msg::Ref<msg::USFPlayerFightInfo>>;

  void ShowRounds(const msg::SCUSFBattleRoundInfo& msg);
  void SCUSFFightListRefresh(const msg::SCUSFFightList& lists);
  // Used for the first display and for later refreshes, so both sort and fill the lists alike.
  void ShowPeople(const Members& onPlayerList, const Members& offPlayerList);
  void SCUSFGetPromotionsReply(const msg::SCUSFGetPromotionTechInfos& reply);
  void SCUSFSetPromotionsReply(const msg::SCUSFSetPromotions& reply);
  void ShowPromotionCount();

  void OnClickFightPlayer() { ShowPart(true); }
  // Unlike OnClickFightPlayer it needs fresh data, so the part changes only with the reply.
  void OnClickSetFortress();
  void OnClickOneKeyFight();
  // Exactly one of the two parts is visible afterwards, and the matching toggle is on.
  void ShowPart(bool isPlayers);

  Cell<UFDisposeTab> tabInstance{this, "tabInstance"};
  UiList<Toggle> parts{this, "parts", 2};
  Ui<Node> setPlayerPart{this, "setPlayerPart"}, setFortressPart{this, "setFortressPart"};
  Ui<Text> peopleNum{this, "peopleNum"}, fortressCount{this, "fortressCount"};
  Ui<InfiniteList> fightList{this, "fightList"}, unfightList{this, "unfightList"};
  Ui<Button> oneKeyBtn{this, "oneKeyBtn", &UFDisposePage::OnClickOneKeyFight};
  Ui<Node> leadersHint{this, "leadersHint"};
  Cell<SetFortressItem> fortressItem{this, "fortressItem"};
  Ui<Node> DragRoot{this, "DragRoot"}, dragEffect{this, "dragEffect"};
  Ui<TextureKit> dragIcon{this, "dragIcon"};
  Ui<Text> dragName{this, "dragName"};
};
