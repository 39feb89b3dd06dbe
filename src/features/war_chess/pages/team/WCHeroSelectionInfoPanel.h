/*
 * Declares the detail panel beside the hero list: the page fills it and listens to it, and its
 * buttons change the team.
 */
#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Slider.h"
#include "features/war_chess/pages/heroes/WCHeroWorth.h"
#include "ui/icons/CommonIcon.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/pictures/TextureKit.h"

// The hero that was chosen: what they are worth, and whether they come along.
class WCHeroSelectionInfoPanel : public Component {
 public:
  // Runs after a hero has joined or left, so that the list can redraw its marks; the page sets it
  // before it fills the panel.
  Callback<void()> OnTeamChanged;

  void SetContent(int chosenHeroId);
  // To be called once health has changed; redraws the bar and may take away the heal button.
  void OnHeroHealed();

 private:
  void OnClickJoinBattle();
  void OnClickLeaveBattle();
  void HealHero();
  void ShowButtons();
  void ShowSkills();

  using Self = WCHeroSelectionInfoPanel;
  Ui<CommonIcon> avatar{this, "avatar"};
  Ui<GroupSpriteKit> typeSprite{this, "typeSprite"};
  Ui<Text> nameText{this, "nameText"}, levelText{this, "levelText"};
  Ui<Slider> hpSlider{this, "hpSlider"}, xpSlider{this, "xpSlider"};
  Ui<WCHeroWorth> worth{this, "worth"};
  Cell<TextureKit> skillPrefab{this, "skillPrefab"};
  Ui<Button> joinBattleBtn{this, "joinBattleBtn", &Self::OnClickJoinBattle};
  Ui<Button> leaveBattleBtn{this, "leaveBattleBtn", &Self::OnClickLeaveBattle};
  Ui<Button> healBtn{this, "healBtn", &Self::HealHero};
  // The hero the buttons act on; 0 until `SetContent` has found one.
  int heroId = 0;
};
