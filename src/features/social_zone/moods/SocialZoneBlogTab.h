#pragma once
#include "features/social_zone/page/SocialZoneRows.h"
#include "features/social_zone/page/SocialZoneTab.h"

class SocialZoneMainItem;

// A tab with a list of moods, which comes in numbered pages. What happens to the list while the tab is hidden is done
// when it is shown again.
class SocialZoneBlogTab : public SocialZoneTab {
 public:
  void OnCreate() override;
  void OnFrame() override;

 protected:
  using Moods = SocialZoneRows<msg::Blog, &msg::Blog::blogId>;
  virtual void AskForPage(int page) = 0;

  void BeginAnew();  // asks for the first page
  void AddPage(const msg::Ref<msg::SCRecvBlogs>& page);
  void InsertBlog(int index, const msg::Ref<msg::Blog>& mood);
  void DeleteBlog(int64_t blogId);
  void OnScrolled(bool attachBottom) override { ShowArrow(bottomArrow, *loopVerticalScrollRect, attachBottom); }

  Ui<B3LoopVerticalScrollRect> loopVerticalScrollRect{this, "loopVerticalScrollRect"};
  Moods moods{loopVerticalScrollRect};

 private:
  void WhenShown(Callback<void()> change);
  void UpdateItem(SocialZoneMainItem& cell, const Moods::Row& item);
  void OnLoadMore();
  void OnClickCommentButton(int64_t blogId);

  Ui<Node> bottomArrow{this, "bottomArrow"}, emptyListShow{this, "EmptyListShow"};
  std::deque<Callback<void()>> waitUpdateActions;
  int curPage = 0;
};
