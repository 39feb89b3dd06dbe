#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Slider.h"
#include "ui/pictures/GroupSpriteKit.h"

class ACGroupPanel;
class HeroUnit;
struct TableAutoChessGroup;

// One group: how many different heroes of it stand on the board, and how far that reaches.
class ACGroupItem : public Component {
 public:
  void Init(ACGroupPanel& panel, const TableAutoChessGroup& row, std::optional<int> ownBefore);
  void ClearChess() { activeChessHash.clear(); }
  void AddChess(const HeroUnit& hero);
  void UIRefresh(bool showNotActive);
  void SetSelectedState(bool isSelected) { MarkItem.SetActive(isSelected); }

  int GroupId() const;
  int GetCurChessNum() const { return static_cast<int>(activeChessHash.size()); }
  bool HasChess() const { return !activeChessHash.empty(); }
  bool IsActive() const { return !buffNeedChessNumList.empty() && GetCurChessNum() >= buffNeedChessNumList.front(); }

 private:
  void Choose();
  void CelebrateNewTier();

  Ui<Button> btn{this, "btn", &ACGroupItem::Choose};
  Ui<GroupSpriteKit> GroupSprite{this, "GroupSprite"};
  Ui<Text> ChessNumTxt{this, "ChessNumTxt"};
  Ui<Slider> ProgressSlider{this, "ProgressSlider"};
  UiList<Node> SliderTypes{this, "SliderTypes"};  // the marks on the bar: for two steps, for three, for four
  Ui<Node> MarkItem{this, "MarkItem"};
  Ui<Node> FlyEffectTrans{this, "FlyEffectTrans"};  // where the sparks of its heroes gather

  Handle<ACGroupPanel> parentPanel;
  const TableAutoChessGroup* tableGroup = nullptr;
  std::vector<int> buffNeedChessNumList;  // how many heroes each step needs
  std::set<int> activeChessHash;          // the heroes on the board, by id
  std::optional<int> recordLastChessNum;  // of the player's own board, once it was seen
};
