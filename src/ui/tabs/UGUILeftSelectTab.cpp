#include "ui/tabs/UGUILeftSelectTab.h"

#include "tables/TableTextBlo.h"

static Class<UGUILeftSelectTab> uGUILeftSelectTabEntry{"UGUILeftSelectTab"};

void UGUILeftSelectTab::InitTabList(const std::vector<int>& tabKey, const std::vector<std::string>& titles,
                                    Selected tabSelectAction, const Created& tabCreateCall) {
  ClearTabList();
  SelectTabCommponent::InitTabList(tabKey, titles, [=](int index, bool) { tabSelectAction(index); });
  for (size_t i = 0; i < tabKey.size(); ++i) tabCreateCall(*unselect[i], tabKey[i]);
  DrawLines(tabKey.size());
}

void UGUILeftSelectTab::InitTabList(const std::vector<int>& tabKey, std::string_view titleFormat,
                                    Selected tabSelectAction) {
  std::vector<std::string> titles;
  for (const int key : tabKey) titles.push_back(T(text::Format(titleFormat, key)));
  InitTabList(tabKey, titles, std::move(tabSelectAction));
}

void UGUILeftSelectTab::DrawLines(size_t count) {
  constexpr float aside = -7.2f;
  for (const auto& line : lines) {
    Destroy(line);
  }
  lines.clear();
  for (size_t i = 1; linePref && i < count; ++i) {
    Node& line = *lines.emplace_back(Copy(*linePref, lineRoot ? lineRoot.Get() : &node));
    line.SetActive(true);
    line.SetLocalPosition({aside, lineStartPos - lineHight * static_cast<float>(i - 1), 0});
  }
}

void UGUILeftSelectTab::Blank(Node& node) {
  BlankTabs(node);
  MakeNode("linePref", &node).SetActive(false);
  auto& column = node.GetOrAdd<UGUILeftSelectTab>();
  column.FitBlankTabs();
  column.lineHight = column.tabHeight;
  column.lineStartPos = column.tabStartPos - column.tabHeight / 2;
}

template ClassInfo& ClassInfo::Of<UGUILeftSelectTab>();
