#pragma once
#include "features/heroes/UIFormationPageParam.h"

class UIFormationPage;

// What the hero screen looks at in one of its styles: which formation fills its slots, who is the current hero, and
// which controls and growth tabs there are.
class FormationSubBase : public Object {
 public:
  FormationSubBase(UIFormationPage& page, FormationStyle style) : page(page), formationStyle(style) {}

  FormationType DoOpen(const UIFormationPageParam& value);  // answers the tab to begin with
  void RefreshTab();                                        // what fits the current hero
  void RefreshSelfPanelSlot();
  virtual void DoRefresh();
  virtual std::shared_ptr<HeroData> GetCurHeroData() const;
  virtual void OnClickFormation();
  bool IsShowPromoteTab() const;  // the hero has all its stars, and can go on

 protected:
  virtual FormationType DoOpen() = 0;
  virtual bool HasTab(FormationType type, const HeroData* hero) const;
  virtual bool CanGrow(const HeroData& hero) const;
  void ShowFormation(std::shared_ptr<FormationData> formation);

  UIFormationPage& page;
  const FormationStyle formationStyle;
  UIFormationPageParam param;

 private:
  void ShowControls();
  void ShowAwakeButtons(const HeroData* hero);
  void RefreshSlot();
  void RefreshSubSlot();
};

namespace FormationSubFactory {
// None for a style that is none.
std::unique_ptr<FormationSubBase> GetSubFormation(UIFormationPage& page, FormationStyle style);
}
