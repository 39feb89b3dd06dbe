#pragma once
#include "features/formations/frame/FormationOperatePageBase.h"

// The page of a formation that its mode keeps by itself: what changes is taken over into the very object that the page
// was given.
class InPlaceFormationPage : public FormationOperatePageBase {
 public:
  using Parameter = FormationOperatePageParams;
  static Parameter Sample();  // a copy of the player's own

 protected:
  void FormationUpdate(Formation data) override;
  bool HasFreeAssistPlace() const;  // on a position that the layout's level has opened
  void ClearSurplusAssistants();    // who stand where it has opened none
  virtual void OnAssistantLeaves(const HeroData&) {}
};
