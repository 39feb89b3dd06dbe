#include "ui/icons/CommonIconCreateTools.h"

#include "data/items/ItemAmounts.h"
#include "engine/layout/Groups.h"

static Class<CommonIconCreateTools> commonIconCreateToolsEntry{"CommonIconCreateTools"};

static std::string HaveOfNeed(const msg::ItemBase& item) {
  const int64_t have = CommonMethod::GetItemNumByItemBase(item);
  return have < item.num ? fmt::format("<color=#BA5714>{}</color>/{}", have, item.num)
                         : fmt::format("{}/{}", have, item.num);
}

void CommonIconCreateTools::OnCreate() { commonIcon->SetActive(false); }

void CommonIconCreateTools::RefreshUI(const Items* itemBases, bool isShowNum,
                                      Callback<void(const msg::ItemBase&)> ClickFunc, Callback<void()> clickItemFunc) {
  const size_t count = itemBases ? itemBases->size() : 0;
  while (commonIcons.size() < count) commonIcons.emplace_back(commonIcon.Copy(parent ? parent.Get() : &node));
  for (size_t i = 0; i < commonIcons.size(); ++i) {
    CommonIcon& icon = *commonIcons[i];
    icon.node.SetActive(i < count);
    if (i >= count) continue;
    const msg::ItemBase& item = *(*itemBases)[i];
    icon.Refresh(item, item.num, true);
    icon.ClickItemFunc = clickItemFunc;
    icon.ClickFunc = ClickFunc;
    if (isShowNum) icon.SetNumText(HaveOfNeed(item));
  }
}

void CommonIconCreateTools::Blank(Node& node) {
  auto& row = node.Add<RowLayout>();
  row.SetSpacing(8);
  node.rect->SetSize({520, 96});
}

template ClassInfo& ClassInfo::Of<CommonIconCreateTools>();
