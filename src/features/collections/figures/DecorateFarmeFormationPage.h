/*
 * Declares a page that steps through a list of fashion ids, with its parameter and its side panel
 * of texts. The arrows ask SwitchHero for the neighbour of curIndex, and an index outside the list
 * changes neither the model nor the texts.
 */
#pragma once
#include "queries/TableHeroSceneActionBlo.h"
#include "render/page_models/RandomActions.h"
#include "render/page_models/UIModelKit.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/widgets/GuideHandController.h"

struct DecorateFarmeFormationPageData {
  // May hold a single id, as when PersonalityModelRightPanel opens a preview; both arrows are then
  // hidden.
  std::vector<int> fashionIds;
  int index = 0;  // of the first to be shown
};

// Who wears the fashion.
class DecorateFarmeNPCIntroductionPanel : public Component {
 public:
  void RrfreshUI(int fashionId);

 private:
  Ui<Text> nameText{this, "nameText"}, descText{this, "descText"};
  Ui<Text> qualitySprite{this, "qualitySprite"};
};

// Shows figures large, one at a time.
class DecorateFarmeFormationPage : public QXPage {
 public:
  using Parameter = DecorateFarmeFormationPageData;
  static Parameter Sample();
  void DoOpen() override;

 private:
  void SwitchHero(int index);
  void SetHeroModel(int fashionId);
  // Actions are looked up by model id, not by fashion id, so fashions with the same model share
  // them.
  void RandomPlayAnim() { actions.Play(*uiModelKit, curModelHeroID); }
  void OnLeftBtn() { SwitchHero(curIndex - 1); }
  void OnRightBtn() { SwitchHero(curIndex + 1); }

  Ui<UIModelKit> uiModelKit{this, "uiModelKit"};
  Ui<ScreenClickEffect> click{this, "click"};
  Ui<DecorateFarmeNPCIntroductionPanel> rightPanel{this, "rightPanel"};
  Ui<Button> leftBtn{this, "leftBtn", &DecorateFarmeFormationPage::OnLeftBtn};
  Ui<Button> rightBtn{this, "rightBtn", &DecorateFarmeFormationPage::OnRightBtn};
  std::vector<int> fashionIds;
  // curIndex stays -1 until SwitchHero accepts an index. The other two hold model ids, taken from
  // the fashion's row.
  int curIndex = -1, curModelHeroID = 0, lastLoadedModelId = 0;
  std::string modelAnim = "_town";
  RandomActions actions{&TableHeroSceneActionBlo::GetPersonalityModelFormationActions};
};
