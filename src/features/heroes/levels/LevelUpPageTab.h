/*
 * Answers FeedTab's questions for a hero's level and leaves the choosing and feeding to that
 * class. Its own addition is a doubling of listed books for a limited time: a message from the
 * server sets the flag and its end, and both the points of a book and the tip follow the flag. It
 * also shows the hero's properties and opens a page for fast levelling.
 */
#pragma once
#include "features/heroes/info/HeroPropertyRow.h"
#include "features/heroes/levels/FastLevelUpPage.h"
#include "features/heroes/levels/FeedTab.h"

namespace msg {
struct SCGetHeroItemDoubleInfo;
}

// Where books of experience raise a hero's level.
class LevelUpPageTab : public FeedTab {
 public:
  void OnShowTab() override;
  void SwitchHero(const std::shared_ptr<HeroData>& hero) override;
  void OnFrame() override;
  double PointsOf(int itemId) const override;
  bool IsDoubled() const override { return expDoubleIsOpen; }

 private:
  Progress ProgressOf(const HeroData& hero) const override;
  MaterialUse UseFor(const HeroData& hero) const override;
  int LevelsBy(const HeroData& hero, int64_t points, float& percent) const override;
  double GoldPerPoint() const override;
  std::string WhyFull(const HeroData& hero) const override;
  Routine Send(std::shared_ptr<HeroData> hero, ItemList cost, bool& isDone) override;
  void RefreshHeroInfo(const HeroData& hero, int addedLevels) override;
  void MaskControls(bool isMasked) override;

  void OnFastUpgradeBtnClick();
  void OnGetHeroItemDouble(const msg::SCGetHeroItemDoubleInfo& reply);
  // Changes the flag and the tip together; setting the flag elsewhere would let them disagree.
  void SetDoubled(bool isOpen);

  Ui<Text> heroQuality{this, "heroQuality"};
  Ui<Text> heroName{this, "heroName"};
  Ui<Node> expDoubleTip{this, "expDoubleTip"};
  UiList<HeroPropertyRow> props{this, "props", 4};
  Ui<Button> FastLevelUpButton{this, "FastLevelUpButton", &LevelUpPageTab::OnFastUpgradeBtnClick};
  Ui<FastLevelUpPage> fastLevelUpPage{this, "fastLevelUpPage"};
  bool expDoubleIsOpen = false;
  // Means something only while `expDoubleIsOpen` is set.
  int64_t expDoubleActivityEndTime = 0;
};
