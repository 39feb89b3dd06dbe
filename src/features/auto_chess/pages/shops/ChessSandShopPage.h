/*
 * Declares the page's exchange with the server and its handling of the answer. RequestMaps sends
 * the question for the map shop data and OnMaps is declared for the reply, while the page holds
 * its own list of ChessMapInfo values.
 */
#pragma once
#include "engine/lists/ScrollView.h"
#include "features/auto_chess/panels/SandItem.h"
#include "protocol/auto_chess.h"
#include "ui/pages/QXPage.h"

// The boards that a match may be played on: one is in use, others can be, and some must be unlocked first.
class ChessSandShopPage : public QXPage {
 public:
  void DoOpen() override;
  void NotifyCoverPageRemove() override;
  void OnFrame() override;

 private:
  void RequestMaps() { Ask(msg::CSAutoChessGetMapShopInfo{}); }
  void OnMaps(const msg::SCAutoChessGetMapShopInfo& reply);
  bool HasCardOpened(const msg::SCAutoChessGetMapShopInfo& reply);
  void ShowMaps(bool withCardEffect);
  void OnSandItemClick(const ChessMapInfo& map);
  void ShowUseButton();
  void OnClickUseButtom();
  // The map is taken by value, so the routine owns its copy. A reference into chessMapInfo could
  // dangle if the list were refilled while the routine waits.
  Routine Unlock(ChessMapInfo map);
  ChessMapInfo* MapOf(int mapId);

  Ui<TextureKit> bgTexture{this, "bgTexture"};
  Cell<SandItem> itemRoot{this, "itemRoot"};
  Ui<Button> useBtn{this, "useBtn", &ChessSandShopPage::OnClickUseButtom};
  Ui<Text> useBtnText{this, "useBtnText"};
  Ui<Node> leftArr{this, "leftArr"}, rightArr{this, "rightArr"};
  Ui<ScrollView> scrollRect{this, "scrollRect"};

  std::vector<ChessMapInfo> chessMapInfo;
  int curSelectMap = 0;
  bool firstCallInfo = true, lastMonthCardActive = false;
};
