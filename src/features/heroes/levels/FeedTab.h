#pragma once
#include "data/heroes/HeroData.h"
#include "features/equipment/upgrade/CommonUpgradeTab.h"
#include "features/heroes/levels/ExpMaterials.h"
#include "features/heroes/UIFormationTab.h"
#include "tables/ItemStrings.h"

class AddMaterial;

// A growth tab where materials from the bag raise a level of the hero. They are chosen in the picker or by themselves;
// what they would give and cost is shown beforehand. Once the server has agreed they fly to the bar, which runs full
// once for each level. Which level it is, the tab answers:
//   class LevelUpPageTab : public FeedTab {
//     Progress ProgressOf(const HeroData& hero) const override { return {.level = hero.level, ...}; }
//     Routine Send(std::shared_ptr<HeroData> hero, ItemList cost, bool& isDone) override { ... }
class FeedTab : public UIFormationTab {
 public:
  struct Gain {
    int64_t points = 0;  // all that the materials give, also what no longer fits
    int64_t taken = 0, gold = 0;
    int levels = 0;
    float percent = 0;  // how full the bar will be
  };

  void OnCreate() override;
  void OnShowTab() override;
  void SwitchHero(const std::shared_ptr<HeroData>& hero) override;
  void ReShowTab() override;
  void OpenSecondaryPage() override { OnOpenAddMeterialPage(); }
  void CloseTab() override;
  void OnDisable() override;

  const std::shared_ptr<HeroData>& CurHero() const { return curHero; }
  virtual double PointsOf(int itemId) const;  // of one
  Gain GainOf(int64_t points) const;
  int64_t Room() const;  // for more points
  // Sends them after all questions that this calls for. Of the slots, the first `flying` light up.
  void Feed(ItemList cost, Gain gain, int flying = 0);

 protected:
  struct Progress {
    int level = 0;
    int64_t points = 0, need = 0;  // within this level
    int64_t room = 0;              // up to the highest level that the hero may reach now
    bool isLast = false;           // there is no higher one at all
  };
  virtual Progress ProgressOf(const HeroData& hero) const = 0;
  virtual MaterialUse UseFor(const HeroData& hero) const = 0;
  virtual int LevelsBy(const HeroData& hero, int64_t points, float& percent) const = 0;
  virtual double GoldPerPoint() const = 0;
  virtual std::string WhyFull(const HeroData& hero) const = 0;  // the key of a tip; none while there is room
  // Sends the request, applies the reply to the hero, and says whether there was one.
  virtual Routine Send(std::shared_ptr<HeroData> hero, ItemList cost, bool& isDone) = 0;
  virtual void RefreshHeroInfo(const HeroData&, int /*addedLevels*/) {}  // whatever else the tab shows
  virtual bool IsDoubled() const { return false; }                       // the materials give more at the moment

  void Refresh();
  void OnOpenAddMeterialPage();
  void ShowChoice();  // with what it would give
  virtual void MaskControls(bool isMasked);

  Ui<CommonUpgradeTab> upgrade{this, "upgrade"};

 private:
  void OnAutoAddButtonClick(bool isOn);
  void ChooseAutomatically();
  void OnUpgradeBtnClick();
  void Choose(const ExpItems& items);
  bool TellIfFull() const;
  Gain GainOf(const ExpItems& items) const;
  Routine DisplayCostItems();
  Routine AskAndSend(ItemList cost, Gain gain, int flying);
  Routine PlayEffectOneByOne(int flying, int levels);
  void EmptySlots();
  void Release();

  std::shared_ptr<HeroData> curHero;
  Handle<AddMaterial> picker;
  ExpItems SelectedCellDatas, lastSelectItems;
  Running display;
  bool isAutomatic = false;  // nobody has chosen by hand what is shown
  bool isFeeding = false;    // from the request until the bar has come to rest
};
