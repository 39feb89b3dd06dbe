#pragma once
#include "engine/lists/ScrollView.h"
#include "features/social_zone/page/SocialZoneTabChangeMsg.h"
#include "protocol/social_zone.h"
#include "ui/lists/B3LoopScrollRectAction.h"

class SocialZonePage;
class SocialZoneTop;

// One of the things that the page of a zone shows. The page makes it when it is first asked for, from the outline of
// its class's name, and takes all of them through every change of tabs.
class SocialZoneTab : public Component {
 public:
  virtual SocialZoneTabType Type() const = 0;
  void Join(SocialZonePage& page);
  void Show(const SocialZoneTabChangeMsg& message);
  void OnDestroy() override;

 protected:
  virtual void OnJoin() {}      // once: says what its items of the top bar do
  virtual void OnShow() {}      // after another tab
  virtual void OnHide() {}      // before another tab
  virtual void OnSelected() {}  // each time that somebody asks for it
  virtual void OnScrolled(bool /*attachBottom*/) {}

  void HearScrolling(ScrollView& list);
  static void LeadTo(SocialZoneTabChangeMsg message);
  static void ShowArrow(Node* arrow, B3LoopVerticalScrollRect& list, bool attachBottom);  // if there is more below
  SocialZonePage& ZonePage() const;
  SocialZoneTop& Top() const;

  SocialZoneTabChangeMsg lastChangeMsg;
  bool showing = false;

 private:
  Handle<SocialZonePage> zonePage;
  Handle<ScrollView> scrolled;
};

// A tab with a list that comes in numbered pages; the next one is asked for at its end.
//   InitPageTab<PersonRow, msg::HeadUserInfo>([](int page) { zone.SendRelationGet(page); });
//   void Add(const msg::Ref<msg::SCRelationGet>& page) { SetMaxPage(page->maxPageSize); PushNewPage(page->infoList); }
class SocialZonePageTab : public SocialZoneTab {
 protected:
  // `Row` has an operation RefreshData that takes a `msg::Ref<Item>`.
  template <class Row, msg::Type Item>
  void InitPageTab(Callback<void(int page)> handler) {
    loopVerticalScrollRect->RowsAre<Row>();
    loopVerticalScrollRect->InitScrollRect([](Node& cell, const Any& item, int) {
      if (!item.IsNone()) cell.Get<Row>()->RefreshData(item.Get<msg::Ref<Item>>());
    });
    HearPages(std::move(handler));
  }
  void ResetPage();                       // and asks for the first one
  static constexpr int untilEmpty = 999;  // where nobody tells how many pages there are
  void SetMaxPage(int max);
  template <class Item>
  void PushNewPage(const std::vector<Item>& page) {
    const bool isFirst = BeginPage(page.empty());
    std::vector<Item> fresh;  // newer ones push others to the next page
    for (const Item& item : page)
      if (known.insert(IdOf(*item)).second) fresh.push_back(item);
    if (isFirst) return loopVerticalScrollRect->RefreshItems(std::make_shared<std::vector<Item>>(std::move(fresh)));
    for (const Item& item : fresh) loopVerticalScrollRect->AddItem(item);
  }
  void OnScrolled(bool attachBottom) override;
  void AskForNextPage();

  Ui<B3LoopVerticalScrollRect> loopVerticalScrollRect{this, "loopVerticalScrollRect"};
  Ui<Node> emptyListShow{this, "emptyListShow"}, bottomArrow{this, "bottomArrow"};
  int curPage = 0, maxPage = 0;

 private:
  void HearPages(Callback<void(int page)> handler);
  bool BeginPage(bool isEmpty);  // whether it is the first one
  static std::string IdOf(const msg::HeadUserInfo& user);
  static std::string IdOf(const msg::FlowerHistory& flowers);
  static std::string IdOf(const msg::HistoryMessage& deed);

  std::set<std::string> known;  // what the list holds
  bool ended = false;
  Callback<void(int page)> handleScrollBottomLoadPage;
};
