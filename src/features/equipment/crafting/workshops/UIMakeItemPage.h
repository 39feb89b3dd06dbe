/*
 * Declares the dialog that makes a number of one recipe, and the parameter that it is opened with.
 */
#pragma once
#include "features/equipment/crafting/workshops/WorkshopDialog.h"
#include "protocol/crafting.h"

struct UIMakeItemPageParam {
  int type = 0;  // a LifeSkillType
  msg::Ref<msg::LifeItem> item{};
};

// Makes medicine, food or gems.
class UIMakeItemPage : public WorkshopDialog {
 public:
  using Parameter = UIMakeItemPageParam;
  static UIMakeItemPageParam Sample();
  UIMakeItemPage() : WorkshopDialog(0, 10) {}
  void DoOpen() override;

 private:
  void Init(const UIMakeItemPageParam& param);
  void OnBtnClick() override;
  void SCComposeItem(const msg::SCComposeItem& made);
  // True only for medicine, and only while the medicine workshop is in its entrusting state.
  bool IsEntrust() const;
};
