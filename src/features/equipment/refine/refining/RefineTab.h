/*
 * Declares a tab whose ways of refining all pass through Begin and differ only in the Series they
 * hand over. SetData renews what is shown of the piece, and UseAddRateItems what is shown of the
 * chance. The piece's guid and the surrounding page come from the base class.
 */
#pragma once
#include "data/heroes/EquipData.h"
#include "engine/widgets/Toggle.h"
#include "features/equipment/refine/ForgeCost.h"
#include "features/equipment/refine/RefineTabTemplete.h"
#include "features/equipment/refine/refining/EquipRefinePage.h"
#include "ui/effects/UIEffectManager.h"

// The tab that refines a piece: one attempt, several, or as many as it takes to reach a level.
class RefineTab : public RefineTabTemplete {
 public:
  void InitTab(int64_t guid) override;
  void Refresh() override;
  void OnQuickRefine(int times) { Begin({.times = times, .isQuick = true}); }
  // The count is only an upper bound, so a goal that keeps slipping away through failures still
  // ends after 999 attempts.
  void OnClickRefineToLv(int level) { Begin({.times = mostAttempts, .toLevel = level, .isQuick = true}); }
  void SetAutoUpRefineRate(bool isOn);

 private:
  static constexpr int mostAttempts = 999;
  // The default is the single attempt of the refine button. isQuick selects the shorter strike,
  // the progress text, the cancel button and the closing summary.
  struct Series {
    int times = 1, toLevel = 0;  // 0: no goal
    bool isQuick = false;
  };

  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override { HideAutoRefine(); }
  void SetData();
  void SetCost(const ItemList& price, int rate);
  void ShowRate();
  Routine ShowRateRose();
  Routine RequestCost();

  void Begin(Series series);
  Routine Refine(Series series);
  Routine Strike(const Series& series);
  void ShowProgress(const Series& series, int attempt);
  void Receive(const msg::SCEquipmentRefine& reply);
  void ShowResult(bool isSuccess, bool isLevelDown);
  Routine ShowLevelDown();
  void SetFree(bool isFree, bool canStop);
  void HideAutoRefine();
  void EndSeries();

  void AutoSelectUpRefineItem();
  void OnClickAutoUpRefineRate(bool isOn);
  Routine AskAutoUpRefineRate();
  void UseAddRateItems(const ItemList& items, double rate);

  void OnClickRefine() { Begin({}); }
  void OnClickQuickRefine();
  void OnClickSkip();
  void OnClickUpRate();
  void OnClickCards();
  void OnDescClick();

  Ui<Text> levelBefore{this, "levelBefore"}, levelAfter{this, "levelAfter"};
  Cell<EquipRefinePropItem> props{this, "props"};
  Ui<Node> normalContent{this, "normalContent"}, maxContent{this, "maxContent"}, arrow{this, "arrow"};
  Ui<ForgeCost> cost{this, "cost"};
  Ui<Text> sucess{this, "sucess"}, extraAddText{this, "extraAddText"}, refineTimeText{this, "refineTimeText"};
  Ui<Node> rateRose{this, "rateRose"}, levelDown{this, "levelDown"}, effectRoot{this, "effectRoot"};
  Ui<Toggle> autoToggle{this, "autoToggle", &RefineTab::OnClickAutoUpRefineRate};
  Ui<Button> upRateBtn{this, "upRateBtn", &RefineTab::OnClickUpRate};
  Ui<Button> cardsBtn{this, "cardsBtn", &RefineTab::OnClickCards};  // consolation for failures
  Ui<Button> refineBtn{this, "refineBtn", &RefineTab::OnClickRefine};
  Ui<Button> quickBtn{this, "quickBtn", &RefineTab::OnClickQuickRefine};
  Ui<Text> quickBtnText{this, "quickBtnText"};
  Ui<Button> skipBtn{this, "skipBtn", &RefineTab::OnClickSkip};
  Ui<Button> descBtn{this, "descBtn", &RefineTab::OnDescClick};

  // Null when InitTab finds no piece, so handlers test it before use. Receive replaces it after
  // each attempt.
  std::shared_ptr<EquipData> equipData;
  // Gains for the current level; from doubles as the present value when a series is summed up.
  std::vector<RefinedProp> shown;
  // Leaves out the failure bonus, which ShowRate adds.
  int successVale = 0;  // percent, as the server says
  double extraAdd = 0;  // what the chosen items add
  ItemList useAddList;
  UIEffectManager::Effect autoRefine;  // shows during a series
  // EndSeries clears all three together. The last two are requests made by buttons and have no
  // effect outside a series.
  bool isBusy = false, isCancelled = false, skipAnim = false;
};
