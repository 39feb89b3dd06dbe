/*
 * Declares the page of packages, which owns their data and asks for it again whenever the player
 * returns from another page.
 */
#pragma once
#include "features/auto_chess/pages/shops/ChessPackageItem.h"
#include "protocol/auto_chess.h"
#include "ui/pages/QXPage.h"

// Packages of further heroes for the player's matches.
class ChessPackagesPage : public QXPage {
 public:
  void DoOpen() override;
  void DoReturn() override { RequestPackages(); }
  void OnFrame() override;

 private:
  void RequestPackages() { Ask(msg::CSAutoChessGetExtraPackInfo{}); }
  void OnPackages(const msg::SCAutoChessGetExtraPackInfo& reply);
  void OnChangeItem(std::string_view background) { backGroud = background; }

  Ui<TextureKit> backGroud{this, "backGroud"};
  Cell<ChessPackageItem> itemRoot{this, "itemRoot"};
  Ui<Node> btnLeft{this, "btnLeft"}, btnRight{this, "btnRight"};
  Ui<ScrollView> btnScrollRect{this, "btnScrollRect"};
  // Ordered by package id, which is also the order of the rows. The rows are handed references
  // into it.
  std::map<int, HeroExtPackage> cacheData;
};
