#pragma once
#include "features/sea_treasure/pages/LeftCells.h"
#include "features/sea_treasure/pages/SeaFormationHero.h"
#include "features/sea_treasure/pages/SeaFormationPageCamera.h"
#include "features/sea_treasure/pages/SelectEquipInfo.h"
#include "features/sea_treasure/pages/TreasureYardPage.h"
#include "protocol/sea_treasure.h"
#include "ui/tweens/UGUITweens.h"

struct TableHideTreasureFormationHeroPosition;

// The crew and the ship for a treasure hunt, as they stand in the yard. What is changed is kept on the device; the
// server hears of it when the ship sails out.
class SeaFormationPage : public TreasureYardPage {
 public:
  static constexpr auto Intended = "fight";  // what was folded out is folded again
  static void Sample();
  void OnCreate() override;
  void DoOpen() override;

  void STEquipFitout(int64_t guid, int equipId);  // on the chosen hero

 private:
  using Formation = msg::Ref<msg::HideTreasureFormation>;

  void OnYardReady() override;
  void ShowCost();
  void RefreshFormationData();
  void PlaceHero(size_t slot, int heroId);

  void SelectHeroAction(LeftHeroCell& cell);
  void SelecShipAction(int shipId);
  void ClearMarks();
  void Focus(const LeftHeroCell& cell);
  Routine PlayShowAnim(size_t slot);

  // Names the place of the chosen hero among the crew, and stores what is done to them.
  using Crew = std::vector<msg::Ref<msg::HideTreasureFormationItem>>;
  void ChangeCrew(const std::function<void(const Crew& crew, size_t slot)>& change);
  void STFormationUpdate(int heroId);
  void STShipUpdate(int shipId);

  void OnClickChoseHero();
  void OnClickCloseChose();
  void OnClickClosePage();
  void OnClickSailOut();
  void OnClickOpenShop();
  void OnClickReplace();
  void OnClickViewFormation();
  void OnClickUpdateShip();
  void OnClickUpdateHero();
  void OnClickEquip();

  using Self = SeaFormationPage;
  Ui<Node> content{this, "content"}, panel1{this, "panel1"};
  Ui<UGUITweenPosition> leftNsa{this, "leftNsa"}, rightIntr{this, "rightIntr"};
  Ui<Node> heroIntr{this, "heroIntr"}, shipIntr{this, "shipIntr"};
  UiList<LeftHeroCell> heroCells{this, "heroCells", 5};
  Ui<LeftShipCell> shipCell{this, "shipCell"};
  Ui<SeaFormationHero> heroInfo{this, "heroInfo"};
  Ui<SeaFormationShip> shipInfo{this, "shipInfo"};
  Ui<SeaFormationPageCamera> cameraController{this, "cameraController"};
  Ui<SelectEquipInfo> equipInfo{this, "equipInfo"};
  Setting<float> foucusFOV{this, "foucusFOV", 38.f};
  Ui<TextureKit> costItemIcon{this, "costItemIcon"};
  Ui<Text> costItemNum{this, "costItemNum"};

  Ui<Button> choseBtn{this, "choseBtn", &Self::OnClickChoseHero};
  Ui<Button> closeBtn1{this, "closeBtn1", &Self::OnClickClosePage};
  Ui<Button> closeBtn2{this, "closeBtn2", &Self::OnClickCloseChose};
  Ui<Button> sailBtn{this, "sailBtn", &Self::OnClickSailOut};
  Ui<Button> shopBtn{this, "shopBtn", &Self::OnClickOpenShop};
  Ui<Button> replaceBtn{this, "replaceBtn", &Self::OnClickReplace};
  Ui<Button> formationBtn{this, "formationBtn", &Self::OnClickViewFormation};
  Ui<Button> newShipBtn{this, "newShipBtn", &Self::OnClickUpdateShip};
  Ui<Button> newHeroBtn{this, "newHeroBtn", &Self::OnClickUpdateHero};
  Ui<Button> equipBtn{this, "equipBtn", &Self::OnClickEquip};

  Handle<LeftHeroCell> selectHeroCell;
  bool isSelectShip = false;
};
