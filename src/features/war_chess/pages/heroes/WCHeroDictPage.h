/*
 * Holds a book of two panels that take turns, the list by quality and the close view of one hero.
 * Both the cells of the list and the two arrow buttons end in OnSelectHero, so the model and the
 * info panel are filled in one place.
 */
#pragma once
#include "features/war_chess/pages/heroes/WCHeroDictPageHeroInfoPanel.h"
#include "features/war_chess/pages/heroes/WCHeroDictPageItem.h"
#include "render/page_models/UIModelKit.h"
#include "ui/pages/QXPage.h"
#include "ui/tabs/UITab.h"

// Everybody who can take the field in war chess, by quality, and one of them closely.
class WCHeroDictPage : public QXPage {
 public:
  void DoOpen() override;

 private:
  using Heroes = std::vector<std::shared_ptr<HeroData>>;
  void InitSelectors();
  void OnRareValueChanged(int rare);
  void OnSelectHero(int heroId);
  void SelectNext(int step);
  void SelectPrevious() { SelectNext(-1); }
  void SelectFollowing() { SelectNext(1); }
  void ManualClose();

  Ui<Node> DictPanel{this, "DictPanel"}, DetailPanel{this, "DetailPanel"};
  Ui<UITab> Selectors{this, "Selectors"};
  Cell<WCHeroDictPageItem> Prefab{this, "Prefab"};
  Ui<WCHeroDictPageHeroInfoPanel> ChessInfoPanel{this, "ChessInfoPanel"};
  Ui<UIModelKit> ModelKit{this, "ModelKit"};
  Ui<Button> previousBtn{this, "previousBtn", &WCHeroDictPage::SelectPrevious};
  Ui<Button> nextBtn{this, "nextBtn", &WCHeroDictPage::SelectFollowing};
  Ui<Button> closeBtn{this, "closeBtn", &WCHeroDictPage::ManualClose};

  Heroes heroes;  // owned ones first
  // Set by the tab and by the choice of a hero; SelectNext needs both to find out where it stands.
  int _curRareValue = 0, _curSelectHeroId = 0;
};
