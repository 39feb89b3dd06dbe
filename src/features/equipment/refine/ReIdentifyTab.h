/*
 * Declares the tab that reforges one piece. InitTab puts a piece on it and Refresh reads the same
 * piece again. Buttons and events enter through small methods that Run a routine, because the work
 * waits for answers, effects and replies.
 */
#pragma once
#include "data/heroes/EquipData.h"
#include "engine/widgets/Slider.h"
#include "features/equipment/info/EquipInfo.h"
#include "features/equipment/refine/ForgeCost.h"
#include "features/equipment/refine/RefineTabTemplete.h"
#include "protocol/Message.h"

// The tab that rolls the random properties of a piece anew. The player then holds the new ones against the old. Each
// reforge fills a gauge, and a full one makes the next results better.
class ReIdentifyTab : public RefineTabTemplete {
 public:
  void InitTab(int64_t guid) override;
  void Refresh() override;

 private:
  void OnEnable() override;
  void ShowPiece();
  void OnClickReforge() { Run(StartReIdentify()); }
  Routine StartReIdentify();
  void SCReIdentifyEquip(const msg::SCReIdentifyEquip& reply);
  void CompareLast(const Message& message);
  void Compare(const msg::SCReIdentifyEquip& reply);
  void OnConfirm() { Run(PlayApplied()); }
  Routine OfferChoice(std::shared_ptr<EquipData> reforged);
  Routine PlayApplied();

  Routine RequestOverHaul();
  void UpdateOverHaulData(bool isOpen, int value);
  void OnClickOverHaulTipsBtn();
  void OpenEntrustDesc();
  void OnClickAutoRepair() { Run(AutoRepair()); }
  Routine AutoRepair();

  Ui<Node> equipInfo{this, "equipInfo"};
  Ui<ForgeCost> cost{this, "cost"};
  Ui<Node> effectRoot{this, "effectRoot"};
  Ui<Button> reforgeBtn{this, "reforgeBtn", &ReIdentifyTab::OnClickReforge};
  Ui<Button> autoBtn{this, "autoBtn", &ReIdentifyTab::OnClickAutoRepair};
  Ui<Button> descBtn{this, "descBtn", &ReIdentifyTab::OpenEntrustDesc};

  Ui<Node> overHaulRoot{this, "overHaulRoot"}, overHaulOpeningObj{this, "overHaulOpeningObj"};
  Ui<Slider> overHaulSlider{this, "overHaulSlider"};
  Ui<Text> overHaulValueText{this, "overHaulValueText"}, recastTimes{this, "recastTimes"};
  Ui<Button> overHaulTipsBtn{this, "overHaulTipsBtn", &ReIdentifyTab::OnClickOverHaulTipsBtn};

  // As last read by InitTab or Refresh, or as updated by Compare; OfferChoice shows it on the
  // left.
  std::shared_ptr<EquipData> data;
  // Empty until ShowPiece has first spawned it.
  Handle<EquipInfo> card;
  // Written only by UpdateOverHaulData; StartReIdentify and AutoRepair rely on the last state that
  // arrived.
  bool isOverHaulOpen = false;
};
