#pragma once
#include "features/auto_chess/field/HeroUnit.h"
#include "scene/world_ui/BriefSceneUI.h"

class Button;
class GroupSpriteKit;
class Text;
struct TableAutoChessHero;
struct TableAutoChessHeroChess;

struct AutoChessHeroArgs {
  Handle<HeroUnit> logicObj;
};

// The stars and groups of a piece on the board.
class AutoChessHeroInfoUI : public SceneUI {
 public:
  void RefreshStarByChessId();
  void RefreshStar(int starNum);  // a single one is not shown
  void RefreshGroupJobIcon(const std::vector<int>& groups);
  void ShowHeroNameAndGold(const TableAutoChessHero& hero, const TableAutoChessHeroChess& chess);
  void SetNameGoldActive(bool active) { offer.SetActive(active); }
  void HideUI() { SetVisible(false); }
  void SetUpStarActive(bool active);
  void UpgradeStar();

 private:
  void DoOpen(const Any& args) override;
  const TableAutoChessHeroChess* ChessRow() const;

  Cell<Text> starObj{this, "starObj"};
  Cell<GroupSpriteKit> buffObj{this, "buffObj"};
  Ui<Button> upStarBtn{this, "upStarBtn", &AutoChessHeroInfoUI::UpgradeStar};
  Ui<Node> offer{this, "offer"};
  Ui<Text> heroName{this, "heroName"}, goldNum{this, "goldNum"};
  Handle<HeroUnit> piece;
};

// What a round has cost a player's ship. It is opened with the number.
class AutoChessShipHitUI : public BriefSceneUI {
  void DoOpen(const Any& args) override;

  Ui<Text> dropOfBlood{this, "dropOfBlood"};
};
