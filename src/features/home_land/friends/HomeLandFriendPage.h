/*
 * Declares the page that keeps the server's three lists and shows each under its own tab. The tab
 * type serves as an index into both the toggles and the roots, and currTab decides which list and
 * which empty text are used.
 */
#pragma once
#include "engine/widgets/Choices.h"
#include "features/home_land/friends/HomeLandFriendItem.h"
#include "ui/pages/QXPage.h"

// The order is bound to toggles and Roots(): Enermy is 1, so it must find enemyRoot at index 1. A
// new tab needs a toggle, a root and a case in BuildRows too.
enum class HomeLandFriendTabType { Friend, Enermy, OfferToFight };

// Whose homes the player may visit or plunder, and on whose plunder a reward stands.
class HomeLandFriendPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  using People = std::vector<HomeLandFriendItem::Person>;

  void SCGetHomeLandFriend(const msg::SCGetHomeLandFriend& lists);
  // The content of the answer is not read: its arrival alone closes the page.
  void SCDetectCanRobPlayer(const msg::SCDetectCanRobPlayer&) { Close(); }
  void OnClickTab(HomeLandFriendTabType tab);
  bool ShowEmptyContent();
  void BuildRows();
  void ShowRows(Cell<HomeLandFriendItem>& cell, const People& people);
  void OnClickItem(HomeLandFriendItem& item, const msg::RelatedPlayerInfo& info);
  void SetLeftInfo(const msg::RelatedPlayerInfo& info, bool isFriend);
  HomeLandFriendItem::Person WantedPlayer() const;
  std::array<Node*, 3> Roots() const { return {friendRoot, enemyRoot, wantedRoot}; }  // by their tabs

  Choices<Toggle> toggles{this, "toggles", 3, &HomeLandFriendPage::OnClickTab};
  Ui<Node> friendRoot{this, "friendRoot"}, enemyRoot{this, "enemyRoot"}, wantedRoot{this, "wantedRoot"};
  Cell<HomeLandFriendItem> friendPref{this, "friendPref"}, enemyPref{this, "enemyPref"};
  Ui<Node> myoffer{this, "myoffer"}, friendOffer{this, "friendOffer"};
  Cell<HomeLandFriendItem> myofferPref{this, "myofferPref"}, friendOfferPref{this, "friendOfferPref"};
  Ui<Node> emptyContent{this, "emptyContent"}, normalContent{this, "normalContent"};
  Ui<Text> emptyContentText{this, "emptyContentText"};

  Ui<TextureKit> heroIcon{this, "leftIcon"};  // of whom is chosen, like the rest
  Ui<Text> heroName{this, "leftName"}, warValue{this, "warValue"}, proptity{this, "proptity"};
  Ui<Text> lobbyLevel{this, "lobbyLevel"}, stateName{this, "stateName"}, state{this, "state"};

  HomeLandFriendTabType currTab = HomeLandFriendTabType::Friend;
  People friendList, enemyList, friendWantedList;
  // Values below 1 mean that the player has put a reward on nobody.
  int64_t wantedPlayerId = 0;
  // Tabs whose rows already match the lists. It must be cleared whenever the lists change.
  std::set<HomeLandFriendTabType> built;
  // The row that carries the mark now, empty until the first choice.
  Handle<HomeLandFriendItem> lastSelectItem;
};
