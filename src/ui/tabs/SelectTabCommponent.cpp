#include "ui/tabs/SelectTabCommponent.h"

#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "ui/tabs/TabLooks.h"
#include "ui/tabs/UGUITabItem.h"

static Class<SelectTabCommponent> selectTabCommponentEntry{"SelectTabCommponent"};

void SelectTabCommponent::InitTabList(const std::vector<int>& tabKey, const std::vector<std::string>& titleFormat,
                                      Clicked tabSelectAction) {
  if (titleFormat.size() < tabKey.size()) throw BadArgument("each tab needs a title");
  tabClickCall = std::move(tabSelectAction);
  for (size_t i = 0; i < tabKey.size(); ++i) {
    Item(select, i, *selectPref, *selectRoot, titleFormat[i]);
    Node& tab = Item(unselect, i, *unselectPref, *unSelectRoot, titleFormat[i]);
    tab.GetOrAdd<UGUITabItem>().InitData(static_cast<int>(i), tabKey[i], {this, &SelectTabCommponent::OnClickTab});
  }
  for (size_t i = 0; i < unselect.size(); ++i) unselect[i]->SetActive(i < tabKey.size());
  TabLooks::ShowOnly(select, -1);
  selectRoot->SetIndex(-1);
}

void SelectTabCommponent::ClearTabList() {
  for (auto* list : {&unselect, &select}) {
    for (const auto& item : *list) Destroy(item);
    list->clear();
  }
}

Node& SelectTabCommponent::Item(std::vector<Handle<Node>>& kept, size_t index, const Node& pref, Node& root,
                                const std::string& title) {
  if (index == kept.size()) kept.emplace_back(Copy(pref, &root));
  Node& item = *kept[index];
  TabLooks::SetCaption({item.GetBelow<Text>(true)}, title);
  item.SetLocalPosition({0, tabStartPos - tabHeight * static_cast<float>(index), 0});
  return item;
}

int SelectTabCommponent::GetCacheKeyByItemIndex(int itemIndex) const {
  return unselect.at(itemIndex)->Get<UGUITabItem>()->cacheKey;
}

void SelectTabCommponent::Select(int index, bool isRefresh) {
  if (CD && !CD->CanClick()) return;
  TabLooks::ShowOnly(select, index);
  tabClickCall(index, isRefresh);
  if (CD) CD->ResetCD();
}

static constexpr Vec2 blankTabSize{180, 48};
static constexpr float blankTabStep = 56, blankTabRows = 6;

void SelectTabCommponent::BlankTabs(Node& node) {
  using namespace TabLooks;
  node.GetOrAdd<Rect>().SetSizeDelta({blankTabSize.x, blankTabStep * blankTabRows});
  for (const char* root : {"unSelectRoot", "selectRoot"}) MakeNode(root, &node);
  for (const auto& [name, look] : {std::pair{"unselectPref", Look::Plain}, {"selectPref", Look::Selected}}) {
    Node& pref = MakeNode(name, &node);
    pref.SetActive(false);
    if (look == Look::Plain) BlankButton(pref);
    pref.rect->SetSizeDelta(blankTabSize);
    BlankFace(pref, look, "face", "Text").SetActive(true);
  }
}

void SelectTabCommponent::FitBlankTabs() {
  tabHeight = blankTabStep;
  tabStartPos = (blankTabStep * blankTabRows - blankTabSize.y) / 2;
}

void SelectTabCommponent::Blank(Node& node) {
  BlankTabs(node);
  node.GetOrAdd<SelectTabCommponent>().FitBlankTabs();
}

template ClassInfo& ClassInfo::Of<SelectTabCommponent>();
