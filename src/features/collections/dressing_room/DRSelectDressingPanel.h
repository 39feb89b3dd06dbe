/*
 * Lays out the panel that pairs a rail of fashions with a model view and two alternative
 * right-hand sides. The page drives it through Show and Refresh, and starts the unlock effect when
 * an unlock is announced. The question before an unlock and the effect after it are routines, so
 * neither holds up the handler that starts it. The id of the shown fashion and that of the loaded
 * model are shared state for the private methods.
 */
#pragma once
#include "features/collections/dressing_room/DRPropertyItem.h"
#include "features/collections/dressing_room/IDressingRoomPanel.h"
#include "features/collections/DressingRoomData.h"
#include "queries/TableHeroSceneActionBlo.h"
#include "render/page_models/RandomActions.h"
#include "render/page_models/UIModelKit.h"
#include "ui/effects/EffectLoader.h"
#include "ui/icons/CommonIcon.h"
#include "ui/scrolling/SelectingCarousel.h"
#include "ui/widgets/GuideHandController.h"

// A fashion on the rail below the model.
class DressingScrollViewCell : public SelectingCard<DRFashionPtr> {
 public:
  void UpdateContent(const DRFashionPtr& fashion) override;

 private:
  // The press handler is inherited from SelectingCard, so the card only draws itself and leaves
  // the choosing to its base.
  Ui<Button> button{this, "button", &DressingScrollViewCell::OnPressedCell};
  Ui<TextureKit> tex{this, "tex"};
  Ui<Text> fashionName{this, "fashionName"};
  Ui<Node> isOnObj{this, "isOnObj"}, selected{this, "selected"}, locked{this, "locked"};
};

using DressingScrollView = SelectingCarousel<DRFashionPtr, DressingScrollViewCell>;

// A fashion whose bonus counts.
class DREquippedCell : public Component {
 public:
  // The parts are public because the cell has no method of its own: whoever fills the cells sets
  // them directly.
  Ui<CommonIcon> commonIcon{this, "commonIcon"};
  Ui<Node> select{this, "select"};
};

// A hero tries on fashions. Each may be unlocked and worn, and some may also be equipped for their bonus.
class DRSelectDressingPanel : public IDressingRoomPanel {
 public:
  void OnCreate() override;
  // The base version turns the node on. An override has to call it or do the same, or the panel
  // stays hidden after the page has switched to it.
  void Show() override;
  // Runs for each fashion event that the page hears while this panel is the current one, so it can
  // come many times in one visit.
  void Refresh() override;
  // The page calls Refresh straight after this, so the routine must allow for a refresh while it
  // is under way.
  void PlayUnlockEffect() { Run(UnlockEffect()); }

 private:
  void InitScrollView();
  void RefreshItemList();
  void RefreshFashionInfo();
  void RefreshButtons(const DRFashion& fashion, const DRCharacter& character);
  void RefreshEquipped(const DRCharacter& character);
  void RefreshGuaChuang(const TableHeroFashion& row);
  void RefreshPlainPanel(const DRFashion& fashion);
  void RefreshModelInfo();
  void OnDressingSelect(int index);
  void RandomPlayAnim();
  Routine UnlockEffect();
  Routine UnlockAfterQuestion();

  // Both arrows share GoToHero and differ only in the sign of the step: 1 goes on, -1 goes back.
  void OnNextBtn() { GoToHero(1); }
  void OnPrevBtn() { GoToHero(-1); }
  void GoToHero(int step);
  void OnUnlockBtn() { Run(UnlockAfterQuestion()); }
  void OnDressingOnBtn();
  void OnZhuangBeiBtn();
  void OnJieChuBtn();

  Ui<DressingScrollView> scrollView{this, "scrollView"};
  Ui<UIModelKit> uiModelKit{this, "uiModelKit"};
  Ui<ScreenClickEffect> clickEffect{this, "clickEffect"};
  Ui<Button> nextBtn{this, "nextBtn", &DRSelectDressingPanel::OnNextBtn};
  Ui<Button> prevBtn{this, "prevBtn", &DRSelectDressingPanel::OnPrevBtn};
  Ui<Node> unlockIconPdTrans{this, "unlockIconPdTrans"};
  Ui<EffectLoader> specialViewArtTrans{this, "specialViewArtTrans"};  // what some fashions bring along

  Ui<Button> unlockBtn{this, "unlockBtn", &DRSelectDressingPanel::OnUnlockBtn};
  Ui<Button> dressOnBtn{this, "dressOnBtn", &DRSelectDressingPanel::OnDressingOnBtn};
  Ui<Button> zhuangbeiBtn{this, "zhuangbeiBtn", &DRSelectDressingPanel::OnZhuangBeiBtn};
  Ui<Button> jiechuBtn{this, "jiechuBtn", &DRSelectDressingPanel::OnJieChuBtn};

  // While bonuses come from all fashions that the player has.
  Ui<Node> RightPanel{this, "RightPanel"}, propPanel{this, "propPanel"}, defaultPropPanel{this, "defaultPropPanel"};
  Ui<Node> unlockObj{this, "unlockObj"};
  Cell<DRPropertyItem> propItems{this, "propItems"};
  Ui<Text> desc{this, "desc"}, costTxt{this, "costTxt"};
  Ui<CommonIcon> costItem{this, "costItem"};

  // Once they come from those that are equipped.
  Ui<Node> RightPanelNew{this, "RightPanelNew"}, nullObject{this, "nullObject"};
  Cell<DRPropertyItem> propItemsNew{this, "propItemsNew"}, ShowCells{this, "ShowCells"};
  Cell<DREquippedCell> CostItems{this, "CostItems"};
  Ui<Text> zhaungbeiText{this, "zhaungbeiText"}, ShowName{this, "ShowName"};
  Ui<TextureKit> ShowTexture{this, "ShowTexture"};

  // 0 stands for no fashion yet. With two ids, a refresh that keeps the fashion can be told from
  // one that needs another model.
  int selectFashionId = 0, lastSelectFashionId = 0;  // shown, and whose model is loaded
  int zhuangbeiCount = 0;
  bool IsNewVersion = false;
  std::string curSpeicalTipResUrl;
  // The query is passed in as a function, so the same class serves DecorateFarmeFormationPage with
  // a different one.
  RandomActions actions{&TableHeroSceneActionBlo::GetFashionActions};
};
