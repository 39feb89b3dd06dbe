/*
 * Declares a common page for the goals of a unit and its two forms, for heroes and for ships. The
 * base holds the whole flow of showing and claiming; a form only reads its own parameter, passes
 * it to Look, and supplies the name and the picture of an id.
 */
#pragma once
#include "features/collections/review/IconData.h"
#include "features/collections/review/ReviewBar.h"
#include "ui/pages/QXPage.h"
#include "ui/pictures/TextureKit.h"

struct HeroFunctionPageParam {
  int chapterId = 0, heroId = 0;
};
struct WarShipFunctionPageParam {
  int chapterId = 0, shipId = 0;
};

// All that a hero or a ship of the collection may grow to. What has been reached is claimed here, and celebrated.
class ReviewUnitPage : public QXPage {
 public:
  void DoReturn() override;
  void NotifyCoverPageRemove() override;

 protected:
  // To be called from DoOpen of a derived page. It calls NameOf and ShowPicture, so these must
  // work from the id alone.
  void Look(int unitType, int id, int chapterId);
  virtual std::string NameOf(int id) const = 0;
  virtual void ShowPicture(TextureKit& picture, int id) const = 0;

 private:
  // Rebuilds the rows and then runs RefreshData; a mere change of choice needs only the latter.
  void ShowGoals();
  void RefreshData(const TableIntimacyIcon* chosen);
  void RefreshPage();
  void RefreshButtons(const ReviewGoal& goal);
  void GetAllRewards();
  void GetSingleRewards();
  void OpenDetailPage() { OpenPage("PokedexDetailPage"); }
  // With `all` it claims for the whole unit, otherwise for the chosen goal alone.
  Routine GetRewards(bool all);
  // Takes the ids by value, so the routine owns them across its pauses.
  Routine OnGetRewardAnim(std::vector<int> ids);

  Ui<Text> unitName{this, "unitName"};
  Ui<TextureKit> unitIcon{this, "unitIcon"};
  Cell<ReviewGoalRow> rows{this, "rows"};
  Ui<GroupSpriteKit> levelIcon{this, "levelIcon"};
  Ui<Text> levelName{this, "levelName"}, levelNum{this, "levelNum"};
  Ui<Text> activeNum{this, "activeNum"}, propText{this, "propText"};
  Ui<Node> activeShow{this, "activeShow"}, unActiveShow{this, "unActiveShow"}, activeEff{this, "activeEff"};
  Ui<Button> GetAllReward{this, "GetAllReward", &ReviewUnitPage::GetAllRewards};
  Ui<Button> GetSingleReward{this, "GetSingleReward", &ReviewUnitPage::GetSingleRewards};
  Ui<Button> detailBtn{this, "detailBtn", &ReviewUnitPage::OpenDetailPage};
  Ui<ReviewBar> bar{this, "bar"};
  Ui<Node> controlMask{this, "controlMask"};  // holds the player back while there is something to see
  // Points to a row of the table and is compared by address. It is null when the unit has no
  // default goal.
  const TableIntimacyIcon* chosen = nullptr;
};

class PokedexActivatePage : public ReviewUnitPage {
 public:
  using Parameter = HeroFunctionPageParam;
  static Parameter Sample() { return {1, 112001}; }
  void DoOpen() override;

 private:
  std::string NameOf(int id) const override;
  void ShowPicture(TextureKit& picture, int id) const override;
};

class PokedexActivateShipPage : public ReviewUnitPage {
 public:
  using Parameter = WarShipFunctionPageParam;
  static Parameter Sample() { return {1, 130001}; }
  void DoOpen() override;

 private:
  std::string NameOf(int id) const override;
  void ShowPicture(TextureKit& picture, int id) const override;
};
