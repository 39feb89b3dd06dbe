#pragma once
#include "features/equipment/crafting/workshops/WorkshopDialog.h"
#include "protocol/crafting.h"

struct UIMakeItemPageParam {
  int type = 0;  // a LifeSkillType
  msg::Ref<msg::LifeItem> item{};
  int totalNum = 0, totalNoEnagleNum = 0;  // how many can be made, and if energy did not count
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
  static Lack LackOf(const UIMakeItemPageParam& param, bool isEntrust);
  void OnBtnClick() override;
  void SCComposeItem(const msg::SCComposeItem& made);
  bool IsEntrust() const;
};
