#pragma once
#include "engine/widgets/Choices.h"
#include "features/auto_chess/panels/ACChessInfoPanel.h"
#include "render/page_models/UIModelKit.h"

struct TableAutoChessHero;

// One hero of the catalogue closely: as a model, and what they are worth with one, two or three stars.
class ChessPokedexChessDetail : public Component {
 public:
  void ShowPanel(const TableAutoChessHero& row);
  void HidePanel() { node.SetActive(false); }
  void OnSelectStarLv(int starLv);

  void OnDestroy() override;

 private:
  void SelectNext() { Select(true); }
  void SelectPrevious() { Select(false); }
  void Select(bool next);

  Ui<ACChessInfoPanel> ChessInfoPanel{this, "ChessInfoPanel"};
  Choices<Toggle> starBtns{this, "starBtns", 3, &ChessPokedexChessDetail::OnSelectStarLv, 1};
  Ui<UIModelKit> ModelKit{this, "ModelKit"};
  Ui<Button> previousBtn{this, "previousBtn", &ChessPokedexChessDetail::SelectPrevious};
  Ui<Button> nextBtn{this, "nextBtn", &ChessPokedexChessDetail::SelectNext};
  const TableAutoChessHero* tableData = nullptr;
};
