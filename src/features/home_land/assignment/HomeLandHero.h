/*
 * Declares the card of one hero in the page's list, which is filled by SetHeroData and passes
 * clicks back to the page.
 */
#pragma once
#include "engine/widgets/Button.h"
#include "features/home_land/assignment/HomeHeroFace.h"
#include "features/home_land/assignment/HomeLandHeroData.h"

class HomeLandRolePage;

// A hero to choose from.
class HomeLandHero : public Component {
 public:
  void SetHeroData(HomeLandRolePage& page, const HomeLandHeroData& hero);
  // Refreshes just the marks of the choice; needs an earlier SetHeroData.
  void UpdateChoseState();

 private:
  void ShowBadges();
  void ShowFightPower();
  void OnClickHero();

  Ui<Button> card{this, "card", &HomeLandHero::OnClickHero};
  Ui<HomeHeroFace> face{this, "face"};
  // At most one of these three is shown at a time.
  Ui<Node> working{this, "working"}, rest{this, "rest"}, exhaustion{this, "exhaustion"};
  Ui<Node> pitchOn{this, "pitchOn"}, friendSign{this, "friendSign"};
  Ui<Text> showNumber{this, "showNumber"};  // the place among the chosen
  Ui<Text> betterAdd{this, "betterAdd"}, fromPlayer{this, "fromPlayer"}, fightPower{this, "fightPower"};
  Cell<TextureKit> skillIcon{this, "skillIcon"};

  Handle<HomeLandRolePage> rolePage;
  // Empty until SetHeroData; the other methods read it without a test.
  std::optional<HomeLandHeroData> curWorker;
};
