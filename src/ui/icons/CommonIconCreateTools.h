#pragma once
#include "framework/core/CommonMonoBase.h"
#include "ui/icons/CommonIcon.h"

// A row of icons, one for each entry of a list. Icons are kept for the next list.
class CommonIconCreateTools : public CommonMonoBase {
 public:
  using Items = std::vector<msg::Ref<msg::ItemBase>>;

  void SetMain(const Items& itemBases) { RefreshUI(&itemBases); }
  void RefreshUI(const Items* itemBases, bool isShowNum = false, Callback<void(const msg::ItemBase&)> ClickFunc = {},
                 Callback<void()> clickItemFunc = {});  // `isShowNum`: how many the player has, of how many
  const std::vector<Handle<CommonIcon>>& Icons() const { return commonIcons; }
  void OnCreate() override;
  static void Blank(Node& node);

 private:
  Maybe<Node> parent{this, "parent"};  // of new icons; else its own node
  Cell<CommonIcon> commonIcon{this, "commonIcon"};
  std::vector<Handle<CommonIcon>> commonIcons;
};
extern template ClassInfo& ClassInfo::Of<CommonIconCreateTools>();
