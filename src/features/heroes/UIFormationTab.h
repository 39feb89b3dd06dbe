#pragma once
#include "ui/pages/SubContentBase.h"

class HeroData;
class UIFormationPage;

// The base of the hero screen's growth tabs. A tab is made when it is first chosen, from the template that the screen
// names for it in pages/UIFormationPage/, and kept. It may register what it hears in `OnShowTab`:
//   class BreakTab : public UIFormationTab {
//     void OnShowTab() override { UIFormationTab::OnShowTab(); On(&BreakTab::Show); Refresh(ChosenHero()); }
//     void SwitchHero(const std::shared_ptr<HeroData>& hero) override { Refresh(hero); }
//   };
// After `SwitchHero`, and when the hero's properties change, comes a `ReShowTab`.
class UIFormationTab : public SubContentBase {
 public:
  static constexpr bool Sleeps = true;
  Setting<bool> isShowModel{this, "isShowModel", true};  // whether the player may turn the hero meanwhile

  void OnShowTab() override { node.SetActive(true); }
  void CloseTab() override;
  void OnDisable() override { SetShow(false); }  // it hears nothing from now on
  virtual void SwitchHero(const std::shared_ptr<HeroData>&) {}
  virtual void ResetLayout() {}        // the screen has changed between fighters and assistants
  virtual void OpenSecondaryPage() {}  // the page of its own that somebody was sent to

 protected:
  std::shared_ptr<HeroData> ChosenHero() const;  // whom the option "heroId" names
  std::shared_ptr<HeroData> ShownHero() const;   // the same, or that of another player who is being looked at
  static UIFormationPage* Screen();              // none while another page holds the tab
  void PlayHeroEffect(bool isLevelUp = true);    // the hero shines, and the screen shakes
};
