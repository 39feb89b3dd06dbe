/*
 * Declares the summary panels of a recruit behind a common interface. The root holds both layouts
 * and passes calls to the one that fits the pool, so the page need not know which is in use.
 */
#pragma once
#include "features/recruit/result/RecruitResultCell.h"
#include "tables/ItemStrings.h"
#include "ui/icons/CommonIcon.h"

// The summary of a recruit, whose cells come one after the other.
class RecruitResultPanelBase : public Component {
 public:
  // Both lists are taken by value because an implementation is a coroutine: its copies live on
  // across the frames it waits. A panel uses whichever list suits it, the heroes or the raw items.
  virtual Routine ShowSubview(std::vector<RecruitHero> heroes, ItemList items) = 0;
  virtual void HideSubview() = 0;
};

class RecruitResultPanelNormal : public RecruitResultPanelBase {
 public:
  Routine ShowSubview(std::vector<RecruitHero> heroes, ItemList items) override;
  void HideSubview() override;

 private:
  Ui<Node> resultsTrans{this, "resultsTrans"};
  Cell<RecruitResultCell> resultItem{this, "resultItem"};
};

class RecruitResultPanelItem_Fate : public Component {
 public:
  void Refresh(const msg::ItemBase& item);

 private:
  Ui<CommonIcon> commonIcon{this, "commonIcon"};
  Ui<Text> name{this, "name"}, quality{this, "quality"};
};

// Of the fate pool, which shows whole heroes alone.
class RecruitResultPanel_Fate : public RecruitResultPanelBase {
 public:
  Routine ShowSubview(std::vector<RecruitHero> heroes, ItemList items) override;
  void HideSubview() override;

 private:
  Ui<Node> anchor{this, "anchor"}, effectAnchor{this, "effectAnchor"};
  Cell<RecruitResultPanelItem_Fate> itemPrefab{this, "itemPrefab"};
};

class RecruitResultPanelRoot : public Component {
 public:
  // Call before ShowSubview and HideSubview, and again when the pool changes; it also switches the
  // unused panel off.
  void Init(int recruitType);
  Routine ShowSubview(std::vector<RecruitHero> heroes, ItemList items);
  void HideSubview();

 private:
  RecruitResultPanelBase& CurrentPanel() const;
  Ui<RecruitResultPanelNormal> PanelNormal{this, "PanelNormal"};
  Ui<RecruitResultPanel_Fate> PanelFate{this, "PanelFate"};
  int recruitType = 0;
};
