#pragma once
#include "features/formations/modes/InPlaceFormationPage.h"
#include "protocol/Ref.h"

namespace msg {
struct RentHero;
}

// A formation that defends the home land. One of its heroes may be rented from another player.
class FormationHomeLandPage : public InPlaceFormationPage {
 public:
  static Parameter Sample();
  // They take their places in this order, whether the page is open or waits behind the choice.
  static void OnChoseHero(FormationData& formation, const std::vector<int>& heroIds,
                          const msg::Ref<msg::RentHero>& rentHero);

 protected:
  void ShowPlaces() override;
  void ChooseHero(const BattleSlot& slot) override;

 private:
  void OnClickClose();

  Ui<Button> closeBtn{this, "closeBtn", &FormationHomeLandPage::OnClickClose};
};
